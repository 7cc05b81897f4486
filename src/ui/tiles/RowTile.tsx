import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { PRIMARY } from '@/core/theme/palettes';
import { IconWell } from '@/kit/Badges';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';
import { PressBox } from '@/kit/PressBox';
import { Txt } from '@/kit/Txt';

/** A card for rows. `TileRow` draws the lines between them. */
export const RowTile = ({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) => (
  <Card padded={false} style={[styles.tile, style]}>
    {children}
  </Card>
);

type RowProps = { first?: boolean; onPress?: () => void; accessibilityLabel?: string; children?: ReactNode };

export function TileRow({ first, ...rest }: RowProps) {
  const { color } = useUi();
  return <PressBox {...rest} style={[styles.row, !first && [styles.divided, { borderTopColor: color.divider }]]} />;
}

export const GroupLabel = ({ children }: { children?: ReactNode }) => (
  <Txt v="label" style={styles.group}>
    {children}
  </Txt>
);

export const IconBadge = ({ name, tint, bg }: { name: string; tint?: string; bg?: string }) => (
  <IconWell icon={name} tone={tint || bg ? { bg: bg ?? 'transparent', fg: tint ?? PRIMARY } : 'primary'} />
);

const styles = StyleSheet.create({
  tile: { width: '100%' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56, paddingHorizontal: 16, paddingVertical: 14 },
  divided: { borderTopWidth: StyleSheet.hairlineWidth },
  group: { marginTop: 10, marginBottom: -2, marginLeft: 4 },
});
