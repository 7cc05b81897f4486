import { StyleSheet } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useProductDetailQuery } from '@/features/catalogue/products/api';
import { ProductSearchPicker } from '@/features/catalogue/products/ProductSearchPicker';
import { IconButton } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { CrudField, type CrudFieldProps } from '@/ui/fields/CrudField';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/customers/passTerms';

type Props = CrudFieldProps & { value: number | null; selfId?: number | null; onChange: (productId: number | null) => void };

/** A field for the product that a pass plan charges as a fee. */
export function LinkedProduct({ value, selfId, onChange, ...field }: Props) {
  const t = useT();
  const product = useProductDetailQuery(value).data;
  return (
    <CrudField {...field}>
      {value ? (
        <Inset style={styles.linked}>
          <Txt v="bodyBold" numberOfLines={1} style={styles.name}>
            {product?.product_name || `#${value}`}
          </Txt>
          <IconButton icon="x" variant="soft" size={36} label={t('m1.pt.remove')} onPress={() => onChange(null)} />
        </Inset>
      ) : (
        <ProductSearchPicker
          placeholder={t('m1.pt.pickProduct')}
          excludeIds={selfId ? [selfId] : []}
          onSelect={({ id }) => onChange(id)}
        />
      )}
    </CrudField>
  );
}

const styles = StyleSheet.create({
  linked: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 6 },
  name: { flex: 1 },
});
