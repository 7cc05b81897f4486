/*
 * Draws the PIN entry: who is signing in, one dot per digit, a line for messages and the number
 * keys. It holds no digits itself. Each key calls into the `signIn` object, which returns the
 * number of typed digits, the expected length and the flags that disable the keys. A login button
 * appears only when `needsButton` is set.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Avatar } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { verbatim } from '@/pos/language/current';
import { firstLetter } from './staff';
import type { PinSignIn } from './usePinSignIn';

/**
 * Zero is left out, because it is drawn separately in the middle of the last row.
 */
const DIGITS = ['1', '2', '3', '4', '5', '6', '7', '8', '9'];
/**
 * Also the size of the blank cell before the zero, and the base for the width of the whole key
 * area. Change it here only, or the rows no longer line up.
 */
const KEY_SIZE = { width: 76, height: 60 };
const GAP = 10;

export function PinPad({ signIn }: { signIn: PinSignIn }) {
  const { color } = useUi();
  const { chosen, typed, length, submitting, waiting } = signIn;
  // Digits are blocked during a check and while `waiting`. The delete key ignores `waiting`, but
  // needs at least one typed digit.
  const digitKey = (key: string) => (
    <Key key={key} label={key} disabled={submitting || waiting} onPress={() => signIn.typeDigit(key)} />
  );
  // Dot `i` is filled if `i < typed`: with 2 of 4 digits, dots 0 and 1. Screen readers get the
  // count "PIN 2/4", not the digits. The message text stays mounted when it is empty, so that the
  // live region can announce a change, and the spinner lies over that line without taking up
  // space. Nine digits fill three rows; the blank view then pushes the zero to the middle.
  return (
    <View style={styles.pad}>
      <View style={styles.who}>
        {chosen && <Avatar text={firstLetter(chosen.name, '?')} />}
        <View style={styles.name}>
          <Txt v="title" accessibilityRole="header" numberOfLines={1}>
            {chosen ? verbatim(chosen.name) : 'Enter your PIN'}
          </Txt>
          {chosen && <Txt v="small">Enter your PIN</Txt>}
        </View>
      </View>
      <View accessible accessibilityRole="image" accessibilityLabel={`PIN ${typed}/${length}`} style={styles.dots}>
        {Array.from({ length }, (_, i) => (
          <View
            key={i}
            style={[
              styles.dot,
              i < typed ? { backgroundColor: color.accent, borderColor: color.accent } : { borderColor: color.faint },
            ]}
          />
        ))}
      </View>
      <View style={styles.note}>
        {submitting && (
          <ActivityIndicator accessibilityLabel="Signing in..." color={color.accent} style={StyleSheet.absoluteFill} />
        )}
        <Txt v="smallBold" color={color.danger} accessibilityLiveRegion="polite" style={styles.message}>
          {signIn.message}
        </Txt>
      </View>
      <View style={styles.keys}>
        {DIGITS.map(digitKey)}
        <View style={KEY_SIZE} />
        {digitKey('0')}
        <Key label="Delete" icon="backspace" disabled={submitting || !typed} onPress={signIn.deleteDigit} />
      </View>
      {signIn.needsButton && (
        <Button size="lg" block label="Login" disabled={submitting || waiting} onPress={signIn.submit} style={styles.login} />
      )}
    </View>
  );
}

/**
 * `label` is always the spoken name, and is drawn only if there is no icon. That is why the
 * backspace key still needs one.
 */
function Key({ label, icon, disabled, onPress }: { label: string; icon?: string; disabled: boolean; onPress: () => void }) {
  const { color, radius, tabular, k } = useUi();
  return (
    <Tap
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      pressedStyle={{ backgroundColor: color.primarySoft, transform: [{ scale: 0.96 }] }}
      style={[styles.key, { borderRadius: radius.tile, backgroundColor: color.subtle }, disabled && styles.off]}
    >
      {icon ? (
        <Icon name={icon} size={22} color={color.text} />
      ) : (
        <Txt v="title" style={[tabular, { fontSize: k(24) }]}>
          {label}
        </Txt>
      )}
    </Tap>
  );
}

/**
 * The key area is 3 * 76 + 2 * 10 + 1 = 249 wide. Three keys and their gaps take 248, so the spare
 * 1 keeps a small rounding difference from wrapping the third key, while a fourth never fits.
 * `flexShrink` on `name` makes a long name give way to the avatar.
 */
const styles = StyleSheet.create({
  pad: { alignItems: 'center' },
  who: { flexDirection: 'row', alignItems: 'center', gap: 12, maxWidth: '100%' },
  name: { flexShrink: 1 },
  dots: { flexDirection: 'row', gap: 14, marginTop: 14 },
  dot: { width: 14, height: 14, borderRadius: 7, borderWidth: 2 },
  // Leaves room for two lines of text, so that a message does not move the keys.
  note: { alignSelf: 'stretch', minHeight: 42, justifyContent: 'center' },
  message: { textAlign: 'center' },
  keys: { width: 3 * KEY_SIZE.width + 2 * GAP + 1, flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
  key: { ...KEY_SIZE, alignItems: 'center', justifyContent: 'center' },
  off: { opacity: 0.4 },
  login: { marginTop: 14 },
});
