import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/storefront/storefrontAnalytics';
import type { DeviceShare } from './records';
import { useFigures } from './useFigures';

const ICONS = { mobile: 'smartphone', tablet: 'tablet', desktop: 'monitor' };

export function DevicesSection({ rows }: { rows: DeviceShare[] }) {
  const { t, countText, rateText } = useFigures();
  const { accent } = useTheme();
  const { tabular } = useUi();
  const byKey = new Map(rows.map((row) => [row.key, row]));
  return (
    <SectionCard title={t('sfAnalytics.devices.title')}>
      <View style={styles.tiles}>
        {Object.entries(ICONS).map(([key, icon]) => (
          <Inset key={key} style={styles.tile}>
            <Icon name={icon} size={20} color={accent} />
            <Txt v="heading" style={tabular}>
              {rateText(byKey.get(key)?.share ?? 0, 0)}
            </Txt>
            <Txt v="smallBold">{t(`sfAnalytics.device.${key}`)}</Txt>
            <Txt v="tiny" style={styles.centred}>
              {t('sfAnalytics.devices.sessions', { count: countText(byKey.get(key)?.sessions) })}
            </Txt>
          </Inset>
        ))}
      </View>
    </SectionCard>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: 8 },
  tile: { flex: 1, alignItems: 'center', gap: 4, paddingHorizontal: 4 },
  centred: { textAlign: 'center' },
});
