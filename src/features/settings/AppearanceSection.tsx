import { useState } from 'react';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { usePick, useT } from '@/core/i18n/translate';
import { type ColorMode, useColorModeStore } from '@/core/theme/colorModeStore';
import { useFontThemeStore } from '@/core/theme/fontThemeStore';
import { type FontThemeId, fontThemes } from '@/core/theme/fontThemes';
import { OptionSheet } from './OptionSheet';
import { NavRow, Section, SegmentRow } from './SettingsRows';
import '@/texts/common';
import '@/texts/settings/settings';

const MODES: ColorMode[] = ['light', 'dark', 'system'];
const FONT_THEMES = Object.keys(fontThemes) as FontThemeId[];

export function AppearanceSection() {
  const t = useT();
  const pick = usePick();
  const { mode, setMode } = useColorModeStore();
  const { locale, setLocale } = useLocaleStore();
  const { fontTheme, setFontTheme } = useFontThemeStore();
  const [sheet, setSheet] = useState<'language' | 'font'>();
  const close = () => setSheet(undefined);

  return (
    <Section title={t('settings.appearance')}>
      <SegmentRow
        icon="sun"
        title={t('settings.theme')}
        options={MODES.map((value) => ({ value, label: t(`settings.theme.${value}`) }))}
        value={mode}
        onChange={setMode}
      />
      <NavRow
        icon="globe"
        title={t('settings.regional.language.title')}
        value={t(locale === 'id' ? 'common.indonesian' : 'common.english')}
        onPress={() => setSheet('language')}
      />
      <NavRow
        icon="type"
        title={t('settings.regional.typography.title')}
        value={pick(fontThemes[fontTheme].bodyLabel)}
        onPress={() => setSheet('font')}
        isLast
      />
      <OptionSheet
        open={sheet === 'language'}
        title={t('settings.regional.language.title')}
        options={[
          { value: 'en', label: t('common.english') },
          { value: 'id', label: t('common.indonesian') },
        ]}
        selectedValue={locale}
        onSelect={setLocale}
        onClose={close}
      />
      <OptionSheet
        open={sheet === 'font'}
        title={t('settings.regional.typography.title')}
        options={FONT_THEMES.map((value) => ({
          value,
          label: pick(fontThemes[value].bodyLabel),
          description: pick(fontThemes[value].description),
        }))}
        selectedValue={fontTheme}
        onSelect={setFontTheme}
        onClose={close}
      />
    </Section>
  );
}
