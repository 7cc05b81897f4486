import { type Dispatch, memo, type SetStateAction, useMemo } from 'react';
import { ScrollView } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { MAX_LABELS } from '@/lib/labels/records';
import type { PosCatalogProduct } from '@/pos/goods/types';
import { useCatalog } from '@/pos/goods/useCatalog';
import { ShimmerRows } from '@/pos/kit/ShimmerRows';
import { verbatim } from '@/pos/language/current';
import { OpsInput } from '@/pos/styles/ops/components';
import { useThemeLook } from '@/pos/theme/active';
import { BW, C } from '@/pos/theme/mapping';
import { Box, HStack } from '@/pos/ui/Box';
import { PressableBox } from '@/pos/ui/Button';
import { LabelStepper } from './LabelStepper';
import { buildPickerRows, filterPickerRows, type LabelPickerRow, type LabelSelection } from './labelJob';

const MAX_ROWS = 80;

type Change = Dispatch<SetStateAction<LabelSelection>>;
type Props = {
  products: PosCatalogProduct[];
  search: string;
  onSearch: (search: string) => void;
  selection: LabelSelection;
  onChange: Change;
};

/** Lets the user search for products and variants, and choose the number of labels for each. */
export function LabelPicker({ products, search, onSearch, selection, onChange }: Props) {
  const { waiting, failed } = useCatalog();
  const rows = useMemo(() => buildPickerRows(products), [products]);
  const shownRows = useMemo(() => filterPickerRows(rows, search).slice(0, MAX_ROWS), [rows, search]);
  return (
    <Box h="300px" bg={C('#FFFFFF')} rounded="xl" overflow="hidden" borderWidth={BW(1)} borderColor={C('#E4E7EC', 'bd')}>
      {/* Keep the search field inside this box. Directly on the sheet, it would be invisible in some themes. */}
      <Box p={2}>
        <OpsInput
          rounded="xl"
          bg={C('#FFFFFF')}
          value={search}
          onChangeText={onSearch}
          placeholder="Search name, SKU or barcode"
          autoCapitalize="none"
          autoCorrect={false}
          leftElement={<Icon name="search" size={16} color={C('#667085', 'fg')} />}
        />
      </Box>
      <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled">
        {shownRows.map((row) => (
          <PickerRow key={row.key} row={row} copies={selection[row.key]?.copies} onChange={onChange} />
        ))}
        {waiting && (
          <Box px={3}>
            <ShimmerRows thumb={0} boxed={false} />
          </Box>
        )}
        {shownRows.length === 0 && !waiting && (
          <Box p={6} alignItems="center">
            <Txt v="small">{failed ? 'Could not load products' : 'No products found'}</Txt>
          </Box>
        )}
      </ScrollView>
    </Box>
  );
}

const PickerRow = memo(function PickerRow({ row, copies, onChange }: { row: LabelPickerRow; copies?: number; onChange: Change }) {
  const primary = useThemeLook((look) => look.primary);
  const { color } = useUi();
  const { key, product_id, product_variant_id } = row;
  const title = verbatim([row.name, row.variant_name].filter(Boolean).join(' - '));
  const setCopies = (copies: number) => onChange((now) => ({ ...now, [key]: { product_id, product_variant_id, copies } }));
  const remove = () => onChange(({ [key]: _, ...others }) => others);

  return (
    <HStack alignItems="center" pr={2} borderBottomWidth={BW(1)} borderColor={C('#F2F4F7', 'bd')}>
      <PressableBox
        flex={1}
        flexDirection="row"
        alignItems="center"
        minH="54px"
        px={3}
        accessibilityRole="checkbox"
        accessibilityLabel={title}
        aria-checked={!!copies}
        onPress={copies ? remove : () => setCopies(1)}
      >
        <Icon name={copies ? 'check-square' : 'square'} size={20} color={copies ? primary : C('#667085', 'fg')} />
        <Box flex={1} ml={3}>
          <Txt v="smallBold" color={C('#101828', 'fg')} numberOfLines={1}>
            {title}
          </Txt>
          <HStack space={2}>
            <Txt v="small" numberOfLines={1} style={{ flexShrink: 1 }}>
              {row.sku || '-'}
            </Txt>
            {!row.barcode && (
              <Txt v="small" color={color.danger}>
                No barcode
              </Txt>
            )}
          </HStack>
        </Box>
      </PressableBox>
      {!!copies && (
        <LabelStepper value={copies} max={MAX_LABELS} onChange={setCopies} lessLabel="Fewer copies" moreLabel="More copies" />
      )}
    </HStack>
  );
});
