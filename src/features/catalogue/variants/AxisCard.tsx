import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button, IconButton } from '@/kit/Button';
import { Input } from '@/kit/Input';
import { useUi } from '@/kit/KitProvider';
import { Divider } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/catalogue/variants';
import { blankValue, type DraftAxis, type DraftValue, editRow, type RowEdit, typedCode } from './axesDraft';
import { HEX_RE, MAX_VALUES_PER_AXIS } from './matrixRules';

const MAX_NAME_LENGTH = 40;

/** Changes one product option. Create this function with `useCallback`, so that typing re-renders only the edited option. */
export type EditAxis = (axisId: number, edit: RowEdit<DraftAxis>) => void;
type EdgeFlags = { isFirst: boolean; isLast: boolean };

export const AxisCard = memo(function AxisCard(props: { axis: DraftAxis; position: number; isLast: boolean; onEdit: EditAxis }) {
  const t = useT();
  const { axis, position, isLast, onEdit } = props;
  const { id, name, values } = axis;
  const label = t('variants.optionName', { n: position });
  return (
    <Inset style={styles.card}>
      <View style={styles.line}>
        <Txt v="bodyBold" style={styles.grow}>
          {label}
        </Txt>
        <MoveButtons isFirst={position === 1} isLast={isLast} onMove={(direction) => onEdit(id, direction)} />
        <IconButton
          icon="trash-2"
          variant="danger"
          size={36}
          label={t('variants.removeOption')}
          onPress={() => onEdit(id, 'remove')}
        />
      </View>
      <Input
        accessibilityLabel={label}
        placeholder={t('variants.optionNamePlaceholder')}
        value={name}
        onChangeText={(text) => onEdit(id, () => ({ name: text.slice(0, MAX_NAME_LENGTH) }))}
      />
      {values.map((value, i) => (
        <ValueRow key={value.id} row={value} axisId={id} isFirst={i === 0} isLast={i === values.length - 1} onEdit={onEdit} />
      ))}
      <Button
        variant="soft"
        size="sm"
        icon="plus"
        label={t('variants.addValue')}
        disabled={values.length >= MAX_VALUES_PER_AXIS}
        onPress={() => onEdit(id, (axis) => ({ values: [...axis.values, blankValue()].slice(0, MAX_VALUES_PER_AXIS) }))}
      />
    </Inset>
  );
});

const ValueRow = memo(function ValueRow(props: EdgeFlags & { row: DraftValue; axisId: number; onEdit: EditAxis }) {
  const t = useT();
  const { color } = useUi();
  const { row, axisId, onEdit, ...edgeFlags } = props;
  const edit = (change: RowEdit<DraftValue>) => onEdit(axisId, ({ values }) => ({ values: editRow(values, row.id, change) }));
  const dot = { backgroundColor: HEX_RE.test(row.swatch) ? row.swatch : color.track, borderColor: color.faint };
  return (
    <View style={styles.value}>
      <Divider style={styles.divider} />
      <View style={styles.line}>
        <Input
          accessibilityLabel={t('variants.valuePlaceholder')}
          placeholder={t('variants.valuePlaceholder')}
          value={row.value}
          onChangeText={(text) => edit(() => ({ value: text.slice(0, MAX_NAME_LENGTH) }))}
          boxStyle={styles.grow}
        />
        <MoveButtons {...edgeFlags} onMove={edit} />
        <IconButton icon="x" variant="danger" size={36} label={t('variants.removeValue')} onPress={() => edit('remove')} />
      </View>
      <View style={styles.line}>
        <Input
          accessibilityLabel={t('variants.codeLabel')}
          placeholder={t('variants.codePlaceholder')}
          autoCapitalize="characters"
          autoCorrect={false}
          value={row.code}
          onChangeText={(text) => edit(() => ({ code: typedCode(text) }))}
          boxStyle={styles.grow}
        />
        <Input
          accessibilityLabel={t('variants.swatchLabel')}
          placeholder="#RRGGBB"
          autoCapitalize="none"
          autoCorrect={false}
          left={<View style={[styles.dot, dot]} />}
          value={row.swatch}
          onChangeText={(text) => edit(() => ({ swatch: text.trim().slice(0, 7) }))}
          boxStyle={styles.swatch}
        />
      </View>
    </View>
  );
});

function MoveButtons({ isFirst, isLast, onMove }: EdgeFlags & { onMove: (direction: 'up' | 'down') => void }) {
  const t = useT();
  const buttonProps = { variant: 'plain', size: 32 } as const;
  return (
    <>
      <IconButton {...buttonProps} icon="arrow-up" label={t('variants.moveUp')} disabled={isFirst} onPress={() => onMove('up')} />
      <IconButton
        {...buttonProps}
        icon="arrow-down"
        label={t('variants.moveDown')}
        disabled={isLast}
        onPress={() => onMove('down')}
      />
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  value: { gap: 6 },
  divider: { marginVertical: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  grow: { flex: 1, minWidth: 0 },
  swatch: { width: 142 },
  dot: { width: 18, height: 18, borderRadius: 9, borderWidth: 1 },
});
