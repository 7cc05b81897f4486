/*
 * Draws a card of tappable page links, with a hairline between neighbouring rows. A tap first
 * calls `onNavigate` and then pushes the address of the row, so the caller can clear a search or
 * close a sheet on the way out. The address is also the React key, so one list must not hold the
 * same address twice.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { IconWell } from '@/kit/Badges';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import type { ShownItem } from './menuVisibility';

type RowProps = { item: ShownItem; caption?: string; onNavigate: () => void };

function MenuRow({ item, caption, onNavigate }: RowProps) {
  const router = useRouter();
  const { textMuted } = useTheme();
  const openPage = () => {
    onNavigate();
    router.push(item.href);
  };
  return (
    <Tap onPress={openPage} accessibilityLabel={item.title} style={styles.row}>
      <IconWell icon={item.icon} tone="primary" />
      <View style={styles.text}>
        <Txt v="bodyBold" numberOfLines={1}>
          {item.title}
        </Txt>
        {caption ? (
          <Txt v="small" numberOfLines={1}>
            {caption}
          </Txt>
        ) : null}
      </View>
      <Icon name="chevron-right" size={18} color={textMuted} />
    </Tap>
  );
}

export function MenuRows({ rows, onNavigate }: { rows: Omit<RowProps, 'onNavigate'>[]; onNavigate: () => void }) {
  const { color, radius, lift, border } = useUi();
  // The line belongs to the top of a row and is left out at index 0, so three rows get two lines
  // and a single row gets none.
  const dividerStyle = { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: color.divider };
  return (
    <View style={[{ backgroundColor: color.surface, borderRadius: radius.card }, lift, border]}>
      {rows.map((row, index) => (
        <View key={row.item.href} style={index > 0 && dividerStyle}>
          <MenuRow {...row} onNavigate={onNavigate} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 60, paddingHorizontal: 14, paddingVertical: 8 },
  text: { flex: 1, minWidth: 0 },
});
