/*
 * Builds the six settings sections, each a record of row texts plus the elements to show for it.
 * `useSections` reads the stored settings, the global store and the enrolment through hooks, then
 * derives the subtitles and the On/Off pills from them. The printer and receipt objects are
 * created once here and handed to their bodies, so a row and its body work from the same state.
 * The other bodies get no props.
 */
import type { ReactNode } from 'react';
import { StatusPill } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { useGlobalStore, useThemeTokens } from '@/pos/data/globalState';
import { POS_CART_MODE_LOCAL_FIRST } from '@/pos/data/performance';
import { textInLanguage } from '@/pos/language/textInLanguage';
import { normalizeLanguage } from '@/pos/phrases/translate';
import { useEnrolment } from '@/pos/signin/device';
import { languageName } from './blocks';
import { PinSettingsCard } from './PinSettingsCard';
import { PrinterSection } from './PrinterSection';
import { AppearanceSection, ColorDot } from './sections/AppearanceSection';
import { LanguageSection } from './sections/LanguageSection';
import { ReceiptSection, useReceiptFooter } from './sections/ReceiptSection';
import { WorkflowSection } from './sections/WorkflowSection';
import { useStoredSettings, useTillSettings } from './tillSettingsStore';
import { PRINTER_TITLE, usePrinterChoice } from './usePrinterChoice';

/**
 * `useSections` returns a `Record` over these keys, so the type check fails if a key is added here
 * without a section.
 */
export type SectionKey = 'printer' | 'receipt' | 'pin' | 'appearance' | 'language' | 'performance';

export type Section = {
  icon: string;
  tone: number;
  title: string;
  subtitle: string;
  /** Shown at the right end of the section's row. */
  right?: ReactNode;
  body: ReactNode;
  /**
   * Only the receipt section sets this, for its save button.
   */
  footer?: ReactNode;
};

const OnOff = ({ on }: { on: boolean }) => <StatusPill tone={on ? 'success' : 'neutral'} label={on ? 'On' : 'Off'} />;

export function useSections(): Record<SectionKey, Section> {
  useStoredSettings();
  // Holds local state, such as whether the device list is open. A second call inside
  // `PrinterSection` would get separate state, so the body has to use this object.
  const printer = usePrinterChoice();
  const footer = useReceiptFooter();
  const cartMode = useTillSettings(({ workflow }) => workflow.cartMode);
  const { color, language } = useGlobalStore(({ state }) => state);
  const theme = useThemeTokens();
  const device = useEnrolment();
  const { receiptFooterEnabled, receiptFooterTitle } = footer.stored;

  // The printer pill can be On while the subtitle still says "No printer connected", because
  // `printer.on` is already true between switching on and choosing a device. With a stored address
  // but an empty name, the subtitle is "Bluetooth Printer".
  return {
    printer: {
      icon: 'printer',
      tone: 4,
      title: 'Printer',
      subtitle: printer.deviceAddress ? printer.deviceName || PRINTER_TITLE : 'No printer connected',
      right: <OnOff on={printer.on} />,
      body: <PrinterSection printer={printer} />,
    },
    receipt: {
      icon: 'file-text',
      tone: 0,
      title: 'Receipt extra info',
      subtitle: receiptFooterEnabled
        ? receiptFooterTitle || 'Printed under every receipt'
        : 'Wi-Fi, socials or promo on the receipt',
      right: <OnOff on={receiptFooterEnabled} />,
      body: <ReceiptSection footer={footer} />,
      footer: <Button size="lg" block icon="check" label="Save Receipt Extra Info" onPress={footer.saveReceiptFooterConfig} />,
    },
    pin: {
      icon: 'lock',
      tone: 3,
      title: 'Staff & PIN',
      subtitle: device ? 'This till is enrolled' : 'PIN sign-in on this till',
      body: <PinSettingsCard />,
    },
    appearance: {
      icon: 'droplet',
      tone: 1,
      title: 'Theme & color',
      subtitle: textInLanguage(theme.name) || 'POS Theme',
      right: <ColorDot color={color.primary} />,
      body: <AppearanceSection />,
    },
    language: {
      icon: 'globe',
      tone: 2,
      title: 'Language',
      subtitle: languageName(normalizeLanguage(language)),
      body: <LanguageSection />,
    },
    performance: {
      icon: 'zap',
      tone: 0,
      title: 'POS workflow',
      subtitle: cartMode === POS_CART_MODE_LOCAL_FIRST ? 'Local-first cart' : 'Server-first cart',
      body: <WorkflowSection />,
    },
  };
}
