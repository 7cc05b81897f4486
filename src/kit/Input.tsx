/*
 * Provides the labelled frame of a form control, a text input and a search row. `Field` draws the
 * label and the hint or error, and also puts the label into a context, from which `Input` takes
 * its name for screen readers. The frame and the input each get the error separately: one shows
 * its text, the other its red border. `SearchField` stands apart from this context and names
 * itself by its placeholder. None of them stores the text, which stays with the caller.
 */
import { createContext, type ReactNode, type Ref, use } from 'react';
import { type StyleProp, StyleSheet, TextInput, type TextInputProps, View, type ViewStyle } from 'react-native';
import { IconButton } from './Button';
import { Icon } from './icons/Glyph';
import { useKitRules, useTranslatedProps, useUi } from './KitProvider';
import { useMark } from './marks';
import { useFieldLook } from './surface';
import { Tap } from './Tap';
import { Txt } from './Txt';

/**
 * Undefined outside a `Field`, so a control there gets no name unless the caller sets one.
 */
const FieldLabel = createContext<string | undefined>(undefined);

/** Returns the label of the surrounding field. A control uses this label as its name for screen readers. */
export const useFieldLabel = () => use(FieldLabel);

type FieldProps = {
  label?: string;
  /**
   * Null and the empty string draw no line at all.
   */
  hint?: string | null;
  /** Replaces the hint. */
  error?: string | null;
  /**
   * Only adds the red star after the label. It checks nothing, and without a label there is no
   * star.
   */
  required?: boolean;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/**
 * An empty `error` counts as no error: the hint stays, in its normal colour. With an error, the
 * note turns red, whereas the label turns red only if the kit rules ask for it.
 */
export function Field({ label, hint, error, required, children, style }: FieldProps) {
  const { color } = useUi();
  const { errorLabels } = useKitRules();
  const fieldRef = useMark(!!error);
  return (
    <View ref={fieldRef} style={[styles.field, style]}>
      {!!label && (
        <Txt v="smallBold" color={error && errorLabels ? color.danger : undefined} style={styles.label}>
          {label}
          {required && (
            <Txt v="smallBold" color={color.danger}>
              {' *'}
            </Txt>
          )}
        </Txt>
      )}
      <FieldLabel value={label}>{children}</FieldLabel>
      {!!(error || hint) && (
        <Txt v="tiny" color={error ? color.danger : undefined} style={styles.note}>
          {error || hint}
        </Txt>
      )}
    </View>
  );
}

type InputProps = TextInputProps & {
  ref?: Ref<TextInput>;
  /**
   * `left` and `right` are drawn inside the border, beside the text.
   */
  left?: ReactNode;
  right?: ReactNode;
  /** Any truthy value draws a red border. The surrounding `Field` shows the text of the error. */
  error?: unknown;
  /**
   * Styles the bordered box, whereas `style` goes to the text input inside it.
   */
  boxStyle?: StyleProp<ViewStyle>;
};

/**
 * `multiline` is picked out because the box needs it as well as the text input. The remaining
 * props are spread last, so a caller can replace defaults such as the label or the placeholder
 * colour. In the box, the error border comes after the shared look and `boxStyle` after both, so
 * the later one wins. A multiline box caps its radius at 20: a token of 24 becomes 20 there and
 * stays 24 on a single line. It starts at a height of 88 instead of 48 and can grow, because both
 * are minimum heights.
 */
export function Input({ left, right, error, boxStyle, multiline, style, ...rest }: InputProps) {
  const { ui, box } = useFieldLook();
  const label = useFieldLabel();
  return (
    <View
      style={[
        styles.box,
        { borderRadius: multiline ? Math.min(ui.radius.input, 20) : ui.radius.input, minHeight: multiline ? 88 : 48 },
        box,
        !!error && { borderWidth: 1.5, borderColor: ui.color.danger },
        boxStyle,
      ]}
    >
      {!!left && <View style={styles.left}>{left}</View>}
      <TextInput
        multiline={multiline}
        accessibilityLabel={label}
        placeholderTextColor={ui.color.faint}
        maxFontSizeMultiplier={1.15}
        style={[
          styles.text,
          styles.padded,
          multiline ? styles.manyLines : styles.oneLine,
          { color: ui.color.text, fontFamily: ui.font.regular, fontSize: ui.size.body },
          style,
        ]}
        {...rest}
      />
      {!!right && <View style={styles.right}>{right}</View>}
    </View>
  );
}

/**
 * The `style` of the text input is left out, because here that name means the row.
 */
type SearchFieldProps = Omit<TextInputProps, 'style'> & {
  /**
   * The caller must store each change and pass it back. The clear button also goes by this value
   * and appears as soon as it is not empty.
   */
  value: string;
  onChangeText: (text: string) => void;
  /**
   * Runs on the search key, without arguments. The input keeps its focus afterwards, because
   * `blurOnSubmit` is off.
   */
  onSubmit?: () => void;
  /** Set this to add a button that scans a barcode. */
  onScan?: () => void;
  scanLabel?: string;
  /**
   * Reaches the text input itself, for example to focus it.
   */
  inputRef?: Ref<TextInput>;
  /** The style of the whole row. */
  style?: StyleProp<ViewStyle>;
  /**
   * Drawn at the end of the row, outside the box and after the scan button.
   */
  right?: ReactNode;
};

/** Calls `onChangeText` for each change. If a search must wait until the user stops typing, the caller must delay it. */
export function SearchField({
  value,
  onChangeText,
  onSubmit,
  placeholder = 'Search',
  onScan,
  scanLabel = 'Scan barcode',
  inputRef,
  style,
  right,
  ...rest
}: SearchFieldProps) {
  // The remaining props are spread last on the text input, so they override the settings before
  // them. A caller who passes `onSubmitEditing` thereby replaces the call of `onSubmit`.
  const { ui, box } = useFieldLook();
  const { color, font, radius, size } = ui;
  // The translated placeholder is also the name for screen readers, so both come from one
  // translation. Without a translation rule in the kit, the text stays as passed.
  const translated = useTranslatedProps({ placeholder });
  return (
    <View style={[styles.searchRow, style]}>
      <View style={[styles.box, styles.searchBox, { borderRadius: radius.input }, box]}>
        <Icon name="search" size={18} color={color.faint} />
        <TextInput
          ref={inputRef}
          value={value}
          onChangeText={onChangeText}
          onSubmitEditing={() => onSubmit?.()}
          placeholder={translated.placeholder}
          placeholderTextColor={color.faint}
          accessibilityLabel={translated.placeholder}
          returnKeyType="search"
          blurOnSubmit={false}
          autoCapitalize="none"
          autoCorrect={false}
          maxFontSizeMultiplier={1.15}
          style={[
            styles.text,
            styles.oneLine,
            styles.searchText,
            { color: color.text, fontFamily: font.regular, fontSize: size.body },
          ]}
          {...rest}
        />
        {value !== '' && (
          <Tap
            onPress={() => onChangeText('')}
            accessibilityLabel="Clear search"
            hitSlop={8}
            style={[styles.clear, { backgroundColor: color.subtle }]}
          >
            <Icon name="x" size={14} color={color.muted} />
          </Tap>
        )}
      </View>
      {onScan && <IconButton icon="maximize" label={scanLabel} onPress={onScan} variant="ink" size={48} style={styles.scan} />}
      {right}
    </View>
  );
}

/**
 * `text` is shared by both inputs. Its `minWidth: 0` lets a long text shrink, so that it does not
 * push the content beside it out of the box. The search box has a fixed height of 48, which its
 * input fills without vertical padding.
 */
const styles = StyleSheet.create({
  field: { marginBottom: 14 },
  label: { marginBottom: 6 },
  note: { marginTop: 2 },
  box: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 14 },
  left: { marginRight: 8 },
  right: { marginLeft: 8 },
  text: {
    flex: 1,
    minWidth: 0,
    // Hide the browser's focus ring. Without `outlineStyle`, the browser ignores `outlineWidth`.
    outlineStyle: 'solid',
    outlineWidth: 0,
    // Otherwise, the font turns the x of "2x" into a multiplication sign.
    fontVariant: ['no-contextual'],
  },
  padded: { paddingVertical: 12 },
  oneLine: { textAlignVertical: 'center', includeFontPadding: false },
  manyLines: { textAlignVertical: 'top', alignSelf: 'stretch' },
  searchRow: { flexDirection: 'row', alignItems: 'center' },
  searchBox: { flex: 1, height: 48 },
  searchText: { height: '100%', marginLeft: 10, paddingVertical: 0 },
  clear: { width: 26, height: 26, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
  scan: { marginLeft: 8 },
});
