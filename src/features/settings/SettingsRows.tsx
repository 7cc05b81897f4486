import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';
import { ListRow } from '@/kit/ListRow';
import { Segmented } from '@/kit/Segmented';
import { Txt } from '@/kit/Txt';
import { GroupLabel } from '@/ui/tiles/RowTile';

export const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <GroupLabel>{title}</GroupLabel>
    <Card padded={false}>{children}</Card>
  </View>
);

type RowProps = {
  icon: string;
  title: string;
  /** Removes the line below the row. */
  isLast?: boolean;
};

function useRowBorder(isLast = false) {
  const { color } = useUi();
  return !isLast && [styles.line, { borderBottomColor: color.divider }];
}

export function NavRow({ icon, title, value, onPress, isLast }: RowProps & { value?: string; onPress: () => void }) {
  const valueText = !!value && (
    <Txt v="small" numberOfLines={1}>
      {value}
    </Txt>
  );
  return (
    <ListRow
      boxed={false}
      icon={icon}
      title={title}
      titleLines={2}
      right={valueText}
      onPress={onPress}
      style={[styles.row, useRowBorder(isLast)]}
    />
  );
}

type SegmentRowProps<Value extends string> = RowProps & {
  options: readonly { value: Value; label: string }[];
  value: Value;
  onChange: (value: Value) => void;
};

export function SegmentRow<Value extends string>({ icon, title, options, value, onChange, isLast }: SegmentRowProps<Value>) {
  const { color } = useUi();
  return (
    <View style={[styles.row, styles.segments, useRowBorder(isLast)]}>
      <ListRow boxed={false} icon={icon} title={title} />
      <Segmented
        options={options.map((option) => ({ key: option.value, label: option.label }))}
        value={value}
        onChange={onChange}
        style={{ backgroundColor: color.subtle }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 8 },
  row: { paddingHorizontal: 14 },
  line: { borderBottomWidth: StyleSheet.hairlineWidth },
  segments: { paddingBottom: 12 },
});
