import { Children, createContext, isValidElement, type ReactElement, type ReactNode, use, useDeferredValue } from 'react';
import { Image, type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { resolveMediaUrl } from '@/core/shop/media';
import { useUi } from '@/kit/KitProvider';
import { PressBox } from '@/kit/PressBox';
import { OnSurfaceContext, raised } from '@/kit/surface';
import { Text } from '@/kit/Text';
import { CENTER_TEXT, Txt } from '@/kit/Txt';
import { initialsOf } from '@/lib/text/initials';
import { longColumn, longColumnRow } from '@/platform/views/longColumn';
import { MemoRows, type MemoRowsProps } from './MemoRows';

const LONG_LIST_ROWS = 60;
/** Only this many rows render in the first frame, so that the page opens quickly. All rows follow with low priority. */
const FIRST_FRAME_ROWS = 3;
const IsLongListContext = createContext(false);

/** Shows each child on a card. For a list of records, use `BentoRows`. */
export function BentoList({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) {
  return (
    <View style={[styles.list, style]}>
      {Children.toArray(children)
        .filter((child) => isValidElement(child))
        .map((child) => (
          <RowCard key={child.key}>{child}</RowCard>
        ))}
    </View>
  );
}

/** Shows each record on a card, and re-renders only changed rows: `<BentoRows rows={visible} Row={FaqRow} onEdit={edit} />`. */
export function BentoRows<Props extends { row: { id: string | number } }>(props: MemoRowsProps<Props>) {
  const showsAllRows = useDeferredValue(true, false);
  return (
    <View style={[styles.list, longColumn]}>
      <IsLongListContext value={props.rows.length > LONG_LIST_ROWS}>
        <MemoRows<Props> {...props} rows={showsAllRows ? props.rows : props.rows.slice(0, FIRST_FRAME_ROWS)} Wrapper={RowCard} />
      </IsLongListContext>
    </View>
  );
}

function RowCard({ children }: { children: ReactNode }) {
  const ui = useUi();
  return (
    <View style={[styles.card, { borderRadius: ui.radius.tile }, raised(ui), use(IsLongListContext) && longColumnRow]}>
      <OnSurfaceContext value>{children}</OnSurfaceContext>
    </View>
  );
}

type RowProps = {
  leading?: ReactNode;
  title: string;
  /** Shown below the title, each on its own line. Empty lines are left out. */
  lines?: (string | ReactElement | false | null | undefined)[];
  /** Shows the whole text of each line. Otherwise, a long text is cut. */
  wrap?: boolean;
  /** Elements at the end of the row. A tap on one of them does not open the row. */
  trailing?: ReactNode;
  onPress?: () => void;
  /** Works only together with `onPress`. */
  onLongPress?: () => void;
  accessibilityLabel?: string;
};

export function BentoRow({ leading, title, lines = [], wrap, trailing, accessibilityLabel, ...press }: RowProps) {
  return (
    <View style={styles.row}>
      <PressBox {...press} accessibilityLabel={accessibilityLabel ?? title} style={styles.main}>
        {leading}
        <View style={styles.texts}>
          <Txt v="bodyBold" numberOfLines={2}>
            {title}
          </Txt>
          {Children.toArray(lines.filter(Boolean)).map((line, i) =>
            isValidElement(line) ? (
              line
            ) : (
              <Txt key={i} v="small" numberOfLines={wrap ? undefined : 1}>
                {line}
              </Txt>
            ),
          )}
        </View>
      </PressBox>
      {!!trailing && <View style={styles.trailing}>{trailing}</View>}
    </View>
  );
}

type ThumbProps = {
  /** The key or URL of a picture. Without a picture, the initials of `name` are shown. */
  uri?: string | null;
  name?: string | null;
  size?: number;
  radius?: number;
  style?: StyleProp<ImageStyle>;
};

export function BentoThumb({ uri, name, size = 48, radius, style }: ThumbProps) {
  const ui = useUi();
  const address = resolveMediaUrl(uri);
  const box = { width: size, height: size, borderRadius: radius ?? ui.radius.inner, backgroundColor: ui.color.primarySoft };
  if (address)
    return <Image source={{ uri: address }} resizeMethod="resize" accessibilityLabel={name || undefined} style={[box, style]} />;
  return (
    <View style={[styles.initials, box, style as StyleProp<ViewStyle>]}>
      <Text
        allowFontScaling={false}
        style={[CENTER_TEXT, ui.face.bold, { fontSize: Math.max(12, size / 3.2), color: ui.color.accent }]}
      >
        {initialsOf(name, 1) || '?'}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { marginBottom: -8 },
  card: { marginBottom: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 64, paddingHorizontal: 14, paddingVertical: 12 },
  main: { flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center', gap: 12 },
  trailing: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  texts: { flex: 1, gap: 2 },
  initials: { alignItems: 'center', justifyContent: 'center' },
});
