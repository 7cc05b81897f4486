import { type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { SearchField } from '@/kit/Input';
import { type GlyphName, Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { raised, useFieldLook } from '@/kit/surface';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { matching } from '@/lib/text/search';
import type { AppLocale } from '@/lib/texts';
import { RetryLine } from '@/ui/crud/StateBlocks';
import type { OptionsQuery } from '@/ui/crud/useGrowingList';
import { Sheet } from '@/ui/sheet/Sheet';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import '@/texts/common';
import { useTextsIn } from '@/ui/hooks/useTextsIn';
import { CrudField, type CrudFieldProps } from './CrudField';

export type CrudValue = string | number | boolean | null;
export type CrudOption<Value extends CrudValue = CrudValue> = { value: Value; label: string };

export type OptionFieldProps<Value extends CrudValue> = Omit<CrudFieldProps, 'children'> & {
  options: readonly CrudOption<Value>[];
  placeholder?: string;
  /** By default, the language of the app. */
  locale?: AppLocale;
  disabled?: boolean;
  /** By default, true for more than eight options. */
  searchable?: boolean;
  /** The query that loads the options. If the query fails, the field offers a retry. */
  optionsQuery?: OptionsQuery;
  /** The number of lines for the chosen option. Set this for a narrow field whose options differ only at their ends. */
  lines?: number;
};

type Props<Value extends CrudValue> = OptionFieldProps<Value> & {
  /** The text of the chosen options. */
  chosen?: string;
  rows: (options: readonly CrudOption<Value>[], close: () => void) => ReactNode;
  footer?: (close: () => void) => ReactNode;
};

/** The minimum height of a row, with the gap to the next row. */
const ROW_HEIGHT = 60;

/** A field that looks like a text box and opens a sheet of options. `rows` renders the options. */
export function OptionField<Value extends CrudValue>(props: Props<Value>) {
  const { options, label, placeholder, disabled, optionsQuery, chosen, rows, footer, ...rest } = props;
  const t = useTextsIn(rest.locale);
  const [open, setOpen] = useState(false);
  const [query, setQuery] = useState('');
  // Render one screen of rows, and more when the user scrolls, because a cheap phone needs seconds for a long list.
  const rowsPerStep = Math.max(12, Math.ceil(useWindowDimensions().height / ROW_HEIGHT));
  const [steps, setSteps] = useState(1);
  const limit = steps * rowsPerStep;
  const close = () => setOpen(false);
  const changeQuery = (text: string) => {
    setQuery(text);
    setSteps(1);
  };

  const withSearch = rest.searchable ?? options.length > 8;
  const retryLine = optionsQuery?.isLoadingError && (
    <RetryLine message={t('common.selectFailed')} onRetry={optionsQuery.refetch} />
  );
  const matchingOptions = matching(options, withSearch ? query : '', (option) => [option.label]);

  return (
    <>
      <CrudField label={label} helperText={rest.helperText} required={rest.required} error={rest.error}>
        <FieldButton
          name={label || placeholder}
          chosen={chosen}
          lines={rest.lines}
          placeholder={placeholder ?? t('common.selectPlaceholder')}
          disabled={disabled}
          error={!!rest.error}
          onPress={() => {
            changeQuery('');
            setOpen(true);
          }}
        />
        {retryLine && <View style={styles.retry}>{retryLine}</View>}
      </CrudField>
      <Sheet
        visible={open}
        onClose={close}
        title={label ?? placeholder ?? t('common.select')}
        closeLabel={t('common.close')}
        maxHeightRatio={0.8}
        avoidKeyboard
        footer={footer?.(close)}
        onScroll={({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
          const heightBelow = contentSize.height - layoutMeasurement.height - contentOffset.y;
          if (limit < matchingOptions.length && heightBelow < layoutMeasurement.height) setSteps(steps + 1);
        }}
      >
        {withSearch && (
          <SearchField value={query} onChangeText={changeQuery} placeholder={t('common.search')} style={styles.search} />
        )}
        <View style={styles.rows}>
          {rows(matchingOptions.slice(0, limit), close)}
          {matchingOptions.length === 0 && optionsQuery?.isLoading && (
            <View style={styles.waiting}>
              <SkeletonRows withIcon={false} />
            </View>
          )}
          {matchingOptions.length === 0 &&
            !optionsQuery?.isLoading &&
            (retryLine || (
              <Txt v="small" style={styles.nothing}>
                {t(query.trim() ? 'common.noResults' : 'common.selectEmpty')}
              </Txt>
            ))}
        </View>
      </Sheet>
    </>
  );
}

type FieldButtonProps = {
  name?: string;
  chosen?: string;
  lines?: number;
  placeholder: string;
  disabled?: boolean;
  error: boolean;
  onPress: () => void;
};

function FieldButton({ name, chosen, lines = 1, placeholder, disabled, error, onPress }: FieldButtonProps) {
  const { ui, box } = useFieldLook();
  const { color, radius } = ui;
  return (
    <Tap
      onPress={onPress}
      disabled={disabled}
      accessibilityLabel={name}
      accessibilityValue={{ text: chosen }}
      style={[
        styles.control,
        { borderRadius: radius.input },
        box,
        error && { borderWidth: 1.5, borderColor: color.danger },
        disabled && styles.disabled,
      ]}
    >
      {/* This placeholder has more contrast than in a text box, because it may name a valid choice, such as “All branches”. */}
      <Txt numberOfLines={lines} color={chosen === undefined ? color.muted : color.text} style={styles.text}>
        {chosen ?? placeholder}
      </Txt>
      <Icon name={disabled ? 'lock' : 'chevron-down'} size={18} color={color.muted} />
    </Tap>
  );
}

type RowProps = { label: string; description?: string; active: boolean; icon?: GlyphName; muted?: boolean; onPress: () => void };

export function OptionRow({ label, description, active, icon, muted, onPress }: RowProps) {
  const ui = useUi();
  const { color, radius } = ui;
  const inactiveColor = muted ? color.muted : color.text;
  return (
    <Tap
      onPress={onPress}
      accessibilityLabel={label}
      accessibilityState={{ selected: active }}
      style={[styles.row, { borderRadius: radius.tile }, active ? { backgroundColor: color.primarySoft } : raised(ui)]}
    >
      <View style={styles.text}>
        <Txt v="bodyBold" color={active ? color.accent : inactiveColor}>
          {label}
        </Txt>
        {!!description && (
          <Txt v="small" numberOfLines={2}>
            {description}
          </Txt>
        )}
      </View>
      {!!icon && <Icon name={icon} size={20} color={active ? color.accent : color.faint} />}
    </Tap>
  );
}

const styles = StyleSheet.create({
  control: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 48, paddingHorizontal: 14 },
  disabled: { opacity: 0.55 },
  retry: { marginTop: 8 },
  text: { flex: 1 },
  search: { marginBottom: 10 },
  rows: { gap: 8, paddingTop: 2 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 52, paddingHorizontal: 14, paddingVertical: 12 },
  waiting: { paddingHorizontal: 4, paddingVertical: 12 },
  nothing: { textAlign: 'center', marginVertical: 16 },
});
