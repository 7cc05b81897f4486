/*
 * Shows a code as a row of boxes, one character in each, while the parent owns the code as a
 * single string. An edit goes through typeDigits or eraseBefore, which return the new code and the
 * box to go to. applyEntry then reports the code to the parent and moves the focus. The component
 * itself keeps the focused box, the input refs and a flag that tells a late backspace from a new
 * one.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useFontFamilies } from '@/core/theme/fontThemeStore';
import { useTheme } from '@/core/theme/themeColors';
import { useFill } from '@/kit/surface';
import { CENTER_TEXT } from '@/kit/Txt';
import '@/texts/auth/recovery';
import { type BoxEntry, CODE_LENGTH, eraseBefore, typeDigits } from './codeDigits';

const BOXES = Array.from({ length: CODE_LENGTH }, (_, box) => box);

type Props = {
  /**
   * The character at index 0 belongs to the first box. Boxes past the end of the string are shown
   * empty.
   */
  value: string;
  onChange: (code: string) => void;
  error?: boolean;
  autoFocus?: boolean;
  disabled?: boolean;
};

export function CodeBoxes({ value, onChange, error, autoFocus = true, disabled = false }: Props) {
  const t = useT();
  const theme = useTheme();
  const fill = useFill();
  const { bodySemibold } = useFontFamilies();
  const inputs = useRef<(TextInput | null)[]>([]);
  const [focused, setFocused] = useState<number | null>(null);
  const justEmptied = useRef(false);

  const isEmpty = value === '';
  // When the parent empties the code, for example after a refused one, typing restarts in the
  // first box. The focus moves only if one of the boxes already has it, so it is not taken from
  // another field.
  useEffect(() => {
    if (isEmpty && inputs.current.some((input) => input?.isFocused())) inputs.current[0]?.focus();
  }, [isEmpty]);

  function applyEntry({ code, box }: BoxEntry) {
    onChange(code);
    setFocused(box);
    inputs.current[box]?.focus();
  }

  function changeBox(box: number, text: string) {
    const entry = typeDigits(value, box, text, focused === box + 1);
    // No character at this position means that the change emptied the box.
    if (!entry.code[box]) {
      // Some keyboards report the backspace only after the text has changed. This late backspace must not delete the previous
      // digit too.
      justEmptied.current = true;
      // The flag lasts until the timers of this turn run, long enough for the late key event but
      // not for the user's next backspace.
      setTimeout(() => {
        justEmptied.current = false;
      });
    }
    applyEntry(entry);
  }

  function handleKey(box: number, key: string) {
    // Backspace in an empty box changes no text, so only the key event can carry it to the
    // previous digit. In a filled box, onChangeText does the work.
    if (key === 'Backspace' && box > 0 && !value[box] && !justEmptied.current) applyEntry(eraseBefore(value, box));
  }

  // An error colours all the boxes and takes precedence over the focus colour.
  const borderColorOf = (box: number) => (error ? theme.danger : box === focused ? theme.accent : 'transparent');
  return (
    <View role="group" aria-label={t('recovery.codeLabel')} style={styles.row}>
      {BOXES.map((box) => (
        <TextInput
          key={box}
          ref={(input) => {
            inputs.current[box] = input;
          }}
          value={value[box] ?? ''}
          onChangeText={(text) => changeBox(box, text)}
          onKeyPress={({ nativeEvent }) => handleKey(box, nativeEvent.key)}
          onFocus={() => setFocused(box)}
          onBlur={() => setFocused((current) => (current === box ? null : current))}
          editable={!disabled}
          autoFocus={autoFocus && box === 0}
          accessibilityLabel={t('recovery.digit', { n: box + 1 })}
          keyboardType="number-pad"
          autoComplete="one-time-code"
          selectTextOnFocus
          caretHidden
          maxFontSizeMultiplier={1.15}
          style={[
            CENTER_TEXT,
            styles.box,
            { backgroundColor: fill, borderColor: borderColorOf(box), color: theme.textStrong, fontFamily: bodySemibold },
            disabled && styles.disabled,
          ]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 8 },
  box: {
    flex: 1,
    minWidth: 0,
    maxWidth: 56,
    height: 60,
    padding: 0,
    borderWidth: 1.5,
    borderRadius: 18,
    fontSize: 24,
    lineHeight: 30,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  disabled: { opacity: 0.6 },
});
