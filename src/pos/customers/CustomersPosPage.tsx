import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button, IconButton } from '@/kit/Button';
import { EmptyState } from '@/kit/EmptyState';
import { SearchField } from '@/kit/Input';
import { useUi } from '@/kit/KitProvider';
import { Segmented } from '@/kit/Segmented';
import { Txt } from '@/kit/Txt';
import type { PosCustomer } from '@/pos/data/customerRecord';
import { customerSearch } from '@/pos/data/customerSearch';
import { useTablet } from '@/pos/kit/useTablet';
import { useTranslate } from '@/pos/language/useTranslate';
import { CustomersSkeleton } from '@/pos/styles/placeholders/PageSkeletons';
import { CustomerDetailSheet } from './CustomerDetailSheet';
import { COMPACT_BELOW, CustomerList } from './CustomerList';
import type { CustomerView } from './customerRules';
import { useCustomerList } from './useCustomerList';

const VIEWS = [
  { key: 'list', icon: 'list', accessibilityLabel: 'List view' },
  { key: 'thumbnail', icon: 'grid', accessibilityLabel: 'Card view' },
  { key: 'table', icon: 'columns', accessibilityLabel: 'Table view' },
] as const;

/** The list of customers. A tap on a customer shows the contact details, the debt and the passes. */
export function CustomersPosPage() {
  const { space } = useUi();
  const t = useTranslate();
  const tablet = useTablet();
  const { width } = useWindowDimensions();
  const { customers, loading, failed, refresh } = useCustomerList();
  const [search, setSearch] = useState('');
  const [view, setView] = useState<CustomerView>('list');
  const [selected, setSelected] = useState<PosCustomer | null>(null);

  const find = useMemo(() => customerSearch(customers), [customers]);
  const matches = useMemo(() => find(search), [find, search]);
  const isNotLoaded = customers.length === 0 && (loading || failed);

  return (
    <View style={styles.fill}>
      <View style={[styles.toolbar, { paddingHorizontal: space.page }]}>
        <View style={styles.row}>
          <CustomerSearchField onSearch={setSearch} />
          {tablet ? (
            <Button variant="surface" icon="refresh-cw" label="Refresh" onPress={refresh} loading={loading} />
          ) : (
            <IconButton icon="refresh-cw" label="Refresh customers" size={48} onPress={refresh} />
          )}
        </View>
        <View style={styles.row}>
          <Txt v="small" style={styles.fill}>
            {isNotLoaded ? '' : `${matches.length.toLocaleString()} ${t('customers')}`}
          </Txt>
          <Segmented options={VIEWS} value={view} onChange={setView} style={styles.views} />
        </View>
      </View>
      {matches.length > 0 ? (
        <CustomerList customers={matches} view={view} onOpen={setSelected} />
      ) : isNotLoaded && loading ? (
        <CustomersSkeleton viewMode={view} isMobile={width < COMPACT_BELOW} />
      ) : isNotLoaded ? (
        <EmptyState
          icon="wifi-off"
          title="Could not load the customers."
          subtitle="Please check your connection and try again."
          action={<Button variant="soft" label="Try again" onPress={refresh} />}
        />
      ) : (
        !loading && <EmptyState icon="users" title="No customer found" subtitle="Try a different name, email or phone." />
      )}
      <CustomerDetailSheet customer={selected} onClose={() => setSelected(null)} />
    </View>
  );
}

/** Holds the typed text, so that a typed letter re-renders this field before the list. */
function CustomerSearchField({ onSearch }: { onSearch: (text: string) => void }) {
  const [text, setText] = useState('');
  useEffect(() => onSearch(text), [text, onSearch]);
  return (
    <SearchField value={text} onChangeText={setText} placeholder="Search customer name, email, or phone" style={styles.fill} />
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  toolbar: { gap: 10, paddingTop: 4, paddingBottom: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  views: { width: 132 },
});
