import { ScrollView, StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { useTheme } from '@/core/theme/themeColors';
import { Shadows } from '@/core/theme/tokens';
import { IconWell } from '@/kit/Badges';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { raised } from '@/kit/surface';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import type { AppLocale } from '@/lib/texts';
import '@/texts/assistant/assistant';

const STARTERS = [
  { label: 'ai.summarizeSales', hint: 'ai.summarizeSalesHelper', icon: 'activity' },
  { label: 'ai.topProducts', hint: 'ai.topProductsHelper', icon: 'zap' },
  { label: 'ai.lowStock', hint: 'ai.lowStockHelper', icon: 'package' },
  { label: 'ai.suggestCampaign', hint: 'ai.suggestCampaignHelper', icon: 'volume-2' },
];

type Props = { locale: AppLocale; onSend: (text: string) => void };

export function EmptyChatState({ locale, onSend }: Props) {
  const theme = useTheme();
  return (
    <ScrollView showsVerticalScrollIndicator={false} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.column}>
      <View style={[styles.logo, { backgroundColor: theme.accent }]}>
        <Icon name="star" size={26} color={theme.onAccent} />
      </View>
      <Txt v="title" style={styles.centred}>
        {t(locale, 'ai.readyForQuestion')}
      </Txt>
      <Txt v="muted" style={styles.centred}>
        {t(locale, 'ai.previewNewChat')}
      </Txt>
      <SuggestionChips locale={locale} onSend={onSend} />
    </ScrollView>
  );
}

function SuggestionChips({ locale, onSend }: Props) {
  const ui = useUi();
  return (
    <View style={styles.chips}>
      {STARTERS.map(({ label, hint, icon }) => (
        <Tap key={label} onPress={() => onSend(t(locale, label))} style={[raised(ui), styles.chip]}>
          <IconWell icon={icon} tone="primary" size={28} />
          <View style={styles.texts}>
            <Txt v="smallBold">{t(locale, label)}</Txt>
            <Txt v="small">{t(locale, hint)}</Txt>
          </View>
        </Tap>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  column: {
    flexGrow: 1,
    width: '100%',
    maxWidth: 560,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    padding: 12,
  },
  logo: { width: 52, height: 52, borderRadius: 20, alignItems: 'center', justifyContent: 'center', boxShadow: Shadows.floating },
  centred: { maxWidth: 320, textAlign: 'center' },
  chips: { width: '100%', flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 12, marginTop: 8 },
  chip: { width: '47%', minHeight: 96, gap: 6, padding: 12, borderRadius: 20 },
  texts: { gap: 2 },
});
