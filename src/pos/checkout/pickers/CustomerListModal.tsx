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
const PAGE = 30;

export const CustomerListModal = memo(function CustomerListModal({ isOpen, customers, onClose, onSelect, ...list }: Props) {
  const { color } = useUi();
  const t = useTranslate();
  const wide = useTablet();
  const [{ search, most }, setAsked] = useState({ search: '', most: PAGE });
  const find = useMemo(() => namedCustomerSearch(customers), [customers]);
  const shown = useMemo(() => find(search), [find, search]);
  // If no customer is found, reload the list, because another device may have added the customer.
  const isMissing = isOpen && shown.length === 0;
  const { onRetry } = list;
  useEffect(() => {
    if (isMissing) onRetry();
  }, [isMissing, onRetry]);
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
          onChangeText={(text) => setAsked({ search: text, most: PAGE })}
          placeholder="Search Customer..."
        />
        {list.failed && <Failure message="The customers could not be loaded." onRetry={onRetry} />}
        {list.isLoading && shown.every(({ id }) => !id) ? (
          <ListRowsSkeleton count={6} />
        ) : shown.length === 0 ? (
          !list.failed && <EmptyState icon="users" title="No customers found" />
        ) : (
          <>
            <Txt v="label">{counted(t, shown.length, 'customers')}</Txt>
            <RowList>
              {shown.slice(0, most).map((customer) => (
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
            {shown.length > most && (
              <Button variant="soft" label="Load more" onPress={() => setAsked({ search, most: most + PAGE })} />
            )}
          </>
        )}
      </View>
    </Sheet>
  );
});

const styles = StyleSheet.create({ body: { gap: 10, paddingTop: 4 } });
