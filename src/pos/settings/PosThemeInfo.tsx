import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { StatusPill } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { Chip } from '@/kit/Chip';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { useThemeTokens } from '@/pos/data/globalState';
import { textInLanguage } from '@/pos/language/textInLanguage';
import { useTranslate } from '@/pos/language/useTranslate';
import { PosThemeSignature, Swatches } from './ThemeSignature';

/** Shows the theme that the owner has chosen for the tills of the shop. */
export function PosThemeInfo({ primaryColor, label }: { primaryColor?: string; label?: ReactNode }) {
  const { color, radius } = useUi();
  const theme = useThemeTokens();
  const t = useTranslate();
  const primary = primaryColor || color.primary;
  return (
    <View style={styles.card}>
      {label}
      <View style={styles.row}>
        <View style={[styles.swatch, { backgroundColor: primary, borderRadius: Math.min(radius.button, 22) }]} />
        <View style={styles.words}>
          <Txt v="bodyBold">
            {formatTemplate(t('Theme: {name} — change it from the Korvanta dashboard'), { name: textInLanguage(theme.name) })}
          </Txt>
          <Txt v="tiny">{textInLanguage(theme.tagline)}</Txt>
        </View>
      </View>
      <View style={[styles.samples, { backgroundColor: color.subtle, borderRadius: radius.inner }]}>
        <View style={[styles.row, styles.controls]}>
          <Button size="sm" label="Button" />
          <Button size="sm" variant="surface" label="Secondary" />
          <Chip active label="Selected" />
          <StatusPill tone="success" label="Paid" style={styles.pill} />
          <StatusPill tone="danger" label="Canceled" style={styles.pill} />
        </View>
        <PosThemeSignature t={theme} primary={primary} />
        {!!theme.palette?.length && (
          <Swatches title="Category colors" fills={theme.palette} shape={{ borderRadius: Math.min(radius.inner, 6) }} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  swatch: { width: 40, height: 40 },
  words: { flex: 1, gap: 2 },
  samples: { padding: 12, gap: 12 },
  controls: { flexWrap: 'wrap', gap: 8, pointerEvents: 'none' },
  pill: { alignSelf: 'center' },
});
