import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, IconButton } from '@/kit/Button';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { ListRow } from '@/kit/ListRow';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import type { FnbTable } from '@/pos/bills/billModel';
import type { OrderTypeChoice } from '@/pos/goods/shopTypeRules';
import { verbatim } from '@/pos/language/current';
import { textInLanguage } from '@/pos/language/textInLanguage';
import { useTranslate } from '@/pos/language/useTranslate';
import type { PosDeliveryMethod } from '../checkoutData';
import { Failure, Section } from '../Section';
import { sameId } from '../sameId';

type FnbProps = {
  orderType: string;
  orderTypeList: readonly OrderTypeChoice[];
  /** The table in `useFnbStateStore`. No page sets it yet. */
  fnbTable?: Partial<FnbTable>;
  selectedTable: Partial<FnbTable>;
  onOrderTypeChange: (value: string) => void;
  onOpenTable: () => void;
  onClearTable: () => void;
};

export const FnbSection = memo(function FnbSection(props: FnbProps) {
  const { orderType, orderTypeList, onOrderTypeChange } = props;
  return (
    <Section title="Order Type">
      <View accessibilityRole="radiogroup" accessibilityLabel="Order Type" style={styles.wrap}>
        {orderTypeList.map(({ value, name }) => (
          <Option
            key={value}
            icon={value === 'DINE_IN' ? 'coffee' : 'shopping-bag'}
            label={name}
            checked={value === orderType}
            onPress={() => onOrderTypeChange(value)}
            stacked
          />
        ))}
      </View>
      {orderType === 'DINE_IN' && <SelectedTable {...props} />}
    </Section>
  );
});

function SelectedTable({ fnbTable, selectedTable, onOpenTable, onClearTable }: FnbProps) {
  const t = useTranslate();
  const row = { icon: 'grid', boxed: false, style: styles.table };
  if (fnbTable?.id)
    return <ListRow {...row} title={`${t('Table')} ${fnbTable.table_number}`} subtitle="Set from the tables screen" />;
  const { id, table_number, area, capacity } = selectedTable;
  if (!id)
    return (
      <>
        <ListRow {...row} title="No Table Selected" subtitle="Select a table for dine in order" />
        <Button block variant="soft" icon="plus" label="Select Table" onPress={onOpenTable} />
      </>
    );
  return (
    <ListRow
      {...row}
      icon={undefined}
      title={`${t('Table')} ${table_number}`}
      subtitle={`${t('Area')} • ${area || '-'} · ${t('Capacity')} • ${capacity ?? '-'} ${t('pax')}`}
      right={
        <View style={styles.wrap}>
          <Button size="sm" variant="soft" label={textInLanguage({ id: 'Ganti', en: 'Change' })} onPress={onOpenTable} />
          <IconButton icon="trash-2" label="Remove table" size={36} variant="danger" onPress={onClearTable} />
        </View>
      }
    />
  );
}

type ShippingProps = {
  deliveriesList: PosDeliveryMethod[];
  deliveryId: PosDeliveryMethod['id'] | null;
  failed: boolean;
  onRetry: () => void;
  onSelectDelivery: (id: PosDeliveryMethod['id']) => void;
};

export const ShippingSection = memo(function ShippingSection({ deliveriesList, deliveryId, ...props }: ShippingProps) {
  return (
    <Section title="Shipping">
      {props.failed && <Failure message="The couriers could not be loaded." onRetry={props.onRetry} />}
      <View accessibilityRole="radiogroup" accessibilityLabel="select delivery" style={styles.wrap}>
        {deliveriesList.map(({ id, mst_deliveries }) => (
          <Option
            key={id}
            icon="truck"
            label={verbatim(mst_deliveries?.delivery_name) || '-'}
            checked={sameId(id, deliveryId)}
            onPress={() => props.onSelectDelivery(id)}
          />
        ))}
      </View>
    </Section>
  );
});

type OptionProps = { icon: string; label: string; checked: boolean; stacked?: boolean; onPress: () => void };

/** The label can take two lines, because the order is a narrow column if it is shown beside the catalogue. */
function Option({ icon, label, checked, stacked, onPress }: OptionProps) {
  const { color, radius } = useUi();
  const [fg, fill] = checked ? [color.accent, color.primarySoft] : [color.text, color.subtle];
  const boxStyle = { borderRadius: radius.inner, backgroundColor: fill, borderColor: checked ? color.primary : fill };
  return (
    <Tap
      accessibilityRole="radio"
      accessibilityLabel={label}
      accessibilityState={{ checked }}
      onPress={onPress}
      style={[styles.option, stacked ? styles.third : styles.half, boxStyle]}
    >
      <Icon name={icon} size={14} color={fg} />
      <Txt v={checked ? 'smallBold' : 'small'} color={fg} numberOfLines={2} style={stacked ? styles.centred : styles.grow}>
        {label}
      </Txt>
      {checked && !stacked && <Icon name="check" size={14} color={fg} />}
    </Tap>
  );
}

const styles = StyleSheet.create({
  table: { paddingVertical: 2 },
  wrap: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  grow: { flex: 1 },
  centred: { textAlign: 'center' },
  option: { alignItems: 'center', borderWidth: 1.5 },
  half: { flexDirection: 'row', gap: 4, width: '48.5%', minHeight: 38, paddingHorizontal: 6 },
  third: { flex: 1, justifyContent: 'center', gap: 2, paddingVertical: 6, paddingHorizontal: 2 },
});
