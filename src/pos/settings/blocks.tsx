import { Children, Fragment, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, Switch, View, type ViewStyle } from 'react-native';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';
import { Divider } from '@/kit/Rows';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';

type TitleProps = { title: string; subtitle?: string; style?: StyleProp<ViewStyle> };

export const languageName = (code: string): string => (code === 'id' ? 'Bahasa Indonesia' : 'English');

export function Block({ title, subtitle, children, style }: Partial<TitleProps> & { children?: ReactNode }) {
  return (
    <Card style={[styles.block, style]}>
      {!!title && <Txt v="heading">{title}</Txt>}
      {!!subtitle && <Txt v="small">{subtitle}</Txt>}
      {!!children && <View style={!!(title || subtitle) && styles.underWords}>{children}</View>}
    </Card>
  );
}

export const GroupTitle = ({ title }: { title: string }) => (
  <Txt v="label" accessibilityRole="header" style={styles.groupTitle}>
    {title}
  </Txt>
);

export const RowsCard = ({ children }: { children: ReactNode }) => (
  <Card style={[styles.block, styles.rows]}>
    {Children.toArray(children).map((row, i) => (
      <Fragment key={i}>
        {i > 0 && <Divider style={styles.line} />}
        {row}
      </Fragment>
    ))}
  </Card>
);

const TitleAndSubtitle = ({ title, subtitle }: TitleProps) => (
  <View style={styles.words}>
    <Txt v="bodyBold">{title}</Txt>
    {!!subtitle && <Txt v="small">{subtitle}</Txt>}
  </View>
);

export function SwitchRow({
  value,
  onValueChange,
  style,
  ...titleProps
}: TitleProps & { value: unknown; onValueChange: (on: boolean) => void }) {
  const { color, dark } = useUi();
  // The thumb of the switch must be visible on a dark card.
  const thumbColor = dark ? color.text : color.surface;
  // Browsers use `activeThumbColor` while the switch is on.
  const thumb = { thumbColor, activeThumbColor: thumbColor };
  return (
    <View style={[styles.row, style]}>
      <TitleAndSubtitle {...titleProps} />
      <Switch
        accessibilityLabel={titleProps.title}
        value={!!value}
        onValueChange={onValueChange}
        trackColor={{ false: color.track, true: color.primary }}
        {...thumb}
      />
    </View>
  );
}

export function OptionCard({ selected, onPress, style, ...titleProps }: TitleProps & { selected: boolean; onPress: () => void }) {
  const { color, radius } = useUi();
  const optionColors = selected
    ? { backgroundColor: color.primarySofter, borderColor: color.primary }
    : { backgroundColor: color.surface, borderColor: color.line };
  return (
    <Tap
      accessibilityRole="radio"
      accessibilityLabel={titleProps.title}
      accessibilityState={{ selected, checked: selected }}
      onPress={onPress}
      style={[styles.row, styles.option, { borderRadius: radius.tile }, optionColors, style]}
    >
      <View style={[styles.ring, { borderColor: selected ? color.primary : color.faint }]}>
        {selected && <View style={[styles.dot, { backgroundColor: color.primary }]} />}
      </View>
      <TitleAndSubtitle {...titleProps} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  block: { marginBottom: 12, gap: 2 },
  underWords: { marginTop: 12 },
  groupTitle: { marginTop: 8, marginBottom: 8, marginLeft: 4 },
  rows: { padding: 6 },
  line: { marginVertical: 0, marginHorizontal: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, gap: 2 },
  option: { padding: 14, borderWidth: 1.5 },
  ring: { width: 22, height: 22, borderRadius: 11, borderWidth: 2, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 10, height: 10, borderRadius: 5 },
});
