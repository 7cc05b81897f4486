/*
 * Turns the loosely typed status of a response into a green-or-red style of banner, or into
 * nothing if the status is neither success nor failure.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { pillColors } from '@/kit/tones';

type Props = { response?: { status?: unknown; message?: string | null } | null; title?: string; style?: StyleProp<ViewStyle> };

/** Shows the success or failure of a response with its message. Instead of true or false, `status` can be 1, 0, "1" or "0". */
export function ResponseBanner({ response, title, style }: Props) {
  const ui = useUi();
  // A missing or null response becomes an empty object, so its status is undefined and no banner
  // appears.
  const { status, message } = response ?? {};
  // The type check comes first because `Number(null)` is 0, which would show a missing status as a
  // failure. True and "1" become 1, false and "0" become 0. A text such as "done" becomes NaN and
  // is rejected by the next line.
  const outcome = ['boolean', 'number', 'string'].includes(typeof status) ? Number(status) : undefined;
  if (outcome !== 0 && outcome !== 1) return null;
  const { bg, fg } = pillColors(ui, outcome ? 'success' : 'danger');
  return (
    <View accessibilityLiveRegion="polite" style={[styles.banner, { backgroundColor: bg, borderRadius: ui.radius.inner }, style]}>
      <Icon name={outcome ? 'check-circle' : 'alert-circle'} size={17} color={fg} />
      <View style={styles.texts}>
        {!!title && (
          <Txt v="smallBold" color={fg}>
            {title}
          </Txt>
        )}
        {!!message && (
          <Txt v={title ? 'small' : 'smallBold'} color={fg}>
            {message}
          </Txt>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ banner: { flexDirection: 'row', gap: 10, padding: 12 }, texts: { flex: 1, gap: 2 } });
