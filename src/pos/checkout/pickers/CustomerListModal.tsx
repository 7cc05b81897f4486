import { memo, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Avatar, StatusPill } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { EmptyState } from '@/kit/EmptyState';
import { SearchField } from '@/kit/Input';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { initialsOf } from '@/lib/text/initials';
import { contactText } from '@/pos/data/contactText';
import type { PosCustomer } from '@/pos/data/customerRecord';
import { Row, RowList } from '@/pos/kit/RowList';
import { Sheet } from '@/pos/kit/Sheet';
import { useTablet } from '@/pos/kit/useTablet';
import { counted } from '@/pos/language/counted';
import { verbatim } from '@/pos/language/current';
import { useTranslate } from '@/pos/language/useTranslate';
import { ListRowsSkeleton } from '@/pos/styles/placeholders/OpsSkeletons';
import { Failure } from '../Section';
import { namedCustomerSearch } from './pickerFilters';

type Props = {
  isOpen: boolean;
  customers: readonly PosCustomer[];
  isLoading: boolean;
  failed: boolean;
  onRetry: () => void;
  onClose: () => void;
  onSelect: (customer: PosCustomer) => void;
};

/** A shop may have thousands of customers, and the cashier searches for one. So only this many rows are drawn at first. */
const PAGE_SIZE = 30;

export const CustomerListModal = memo(function CustomerListModal({ isOpen, customers, onClose, onSelect, ...list }: Props) {
  const { color } = useUi();
  const t = useTranslate();
  const wide = useTablet();
  const [{ search, rowLimit }, setQuery] = useState({ search: '', rowLimit: PAGE_SIZE });
  const searchCustomers = useMemo(() => namedCustomerSearch(customers), [customers]);
  const foundCustomers = useMemo(() => searchCustomers(search), [searchCustomers, search]);
  // If no customer is found, reload the list, because another device may have added the customer.
  const isNobodyFound = isOpen && foundCustomers.length === 0;
  const { onRetry } = list;
  useEffect(() => {
    if (isNobodyFound) onRetry();
  }, [isNobodyFound, onRetry]);
  return (
    <Sheet
      visible={isOpen}
      onClose={onClose}
      title="Customer List"
      maxWidth={640}
      footer={<Button block size="lg" variant="surface" label="Close" onPress={onClose} />}
    >
      <View style={styles.body}>
        <SearchField
          value={search}
          onChangeText={(text) => setQuery({ search: text, rowLimit: PAGE_SIZE })}
          placeholder="Search Customer..."
        />
        {list.failed && <Failure message="The customers could not be loaded." onRetry={onRetry} />}
        {list.isLoading && foundCustomers.every(({ id }) => !id) ? (
          <ListRowsSkeleton count={6} />
        ) : foundCustomers.length === 0 ? (
          !list.failed && <EmptyState icon="users" title="No customers found" />
        ) : (
          <>
            <Txt v="label">{counted(t, foundCustomers.length, 'customers')}</Txt>
            <RowList>
              {foundCustomers.slice(0, rowLimit).map((customer) => (
                <Row
                  key={customer.id ?? 'guest'}
                  leading={
                    <Avatar
                      size={42}
                      text={initialsOf(customer.id ? customer.fullname : t('Guest')) || '?'}
                      color={color.primarySoft}
                      textColor={color.accent}
                    />
                  }
                  title={customer.id ? verbatim(customer.fullname) || '-' : 'Guest'}
                  subtitle={contactText(customer, wide)}
                  right={<StatusPill tone="primary" label="Select" />}
                  chevron={false}
                  onPress={() => onSelect(customer)}
                />
              ))}
            </RowList>
            {foundCustomers.length > rowLimit && (
              <Button variant="soft" label="Load more" onPress={() => setQuery({ search, rowLimit: rowLimit + PAGE_SIZE })} />
            )}
          </>
        )}
      </View>
    </Sheet>
  );
});

const styles = StyleSheet.create({ body: { gap: 10, paddingTop: 4 } });
