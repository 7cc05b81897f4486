/*
 * Draws one radio card for each till theme, with a small mockup that uses the shop's own name,
 * colour and currency. The choice is controlled: a press passes the theme's id to `onChange`, and
 * the selected card changes when the caller passes a new `value`.
 */
import '@/texts/themes';
import { t } from '@/core/i18n/translate';
import { DEFAULT_POS_THEME_ID, type PosThemeId } from '@/lib/shop/themeIds';
import { PosMockup } from '../mock/PosMockup';
import { styles } from '../mock/styles';
import { POS_THEME_PICKER_ORDER } from '../theme/catalogue';
import { POS_THEMES } from '../theme/posPresets';
import { type PreviewShop, useMockContexts } from './mockContext';
import { PresetCard, useStableCallback } from './PresetCard';
import { ThemeGroup } from './ThemeGroup';

type Props = PreviewShop & { value: string; onChange: (id: PosThemeId) => void };

export function PosThemePicker({ value, onChange, ...shop }: Props) {
  const { locale } = shop;
  // Cards find their context by position, so this count and the map below must use the same list.
  // A card whose entry is still undefined only reserves its space.
  const contexts = useMockContexts(shop, POS_THEME_PICKER_ORDER.length);
  const choose = useStableCallback(onChange);
  return (
    <ThemeGroup
      title={t(locale, 'shopProfile.theme.posTitle')}
      hint={t(locale, 'shopProfile.theme.posHint')}
      wideColumns={3}
      wideFrom={440}
    >
      {(width) =>
        POS_THEME_PICKER_ORDER.map((id, index) => (
          <PresetCard
            key={id}
            id={id}
            preset={POS_THEMES[id]}
            Mockup={PosMockup}
            aspect={styles.frame.aspectRatio}
            context={contexts[index]}
            locale={locale}
            width={width}
            selected={value === id}
            badge={id === DEFAULT_POS_THEME_ID ? t(locale, 'shopProfile.theme.badgeDefault') : undefined}
            onChange={choose}
          />
        ))
      }
    </ThemeGroup>
  );
}
