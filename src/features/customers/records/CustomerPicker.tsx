import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { IconButton } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { SearchPicker } from '@/ui/SearchPicker';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/customers/passTerms';
import { type CustomerRecord, customerSearch } from './api';

type Props = { value?: CustomerRecord; onChange: (customer: CustomerRecord | undefined) => void; placeholder: string };

const nameOf = ({ id, fullname }: CustomerRecord) => fullname || `#${id}`;

/** If the user removes the chosen customer, the search text appears again. */
export function CustomerPicker({ value, onChange, placeholder }: Props) {
  const t = useT();
  const searchState = useState('');
  if (!value)
    return (
      <SearchPicker
        search={customerSearch}
        describe={(customer) => ({ key: customer.id, title: nameOf(customer), subtitle: customer.phone ?? undefined })}
        onSelect={onChange}
        textState={searchState}
        placeholder={placeholder}
      />
    );
  return (
    <Inset style={styles.picked}>
      <View style={styles.texts}>
        <Txt v="bodyBold" numberOfLines={1}>
          {nameOf(value)}
        </Txt>
        {!!value.phone && <Txt v="small">{value.phone}</Txt>}
      </View>
      <IconButton icon="x" variant="soft" size={36} label={t('m1.pt.remove')} onPress={() => onChange(undefined)} />
    </Inset>
  );
}

const styles = StyleSheet.create({ picked: { flexDirection: 'row', alignItems: 'center', gap: 10 }, texts: { flex: 1 } });
