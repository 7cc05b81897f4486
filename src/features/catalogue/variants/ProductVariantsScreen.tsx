import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { getCurrentRoute, getLocalizedRoute } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { useIsCashier } from '@/core/shop/roles';
import { Button } from '@/kit/Button';
import { useLatest } from '@/kit/hooks/useLatest';
import { idParam } from '@/lib/links/routeParams';
import { ClosedPage } from '@/ui/ClosedPage';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { SkeletonPage } from '@/ui/skeleton/layouts';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FieldError } from '@/ui/tiles/FormTile';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/catalogue/variants';
import { useVariantMatrixQuery, type VariantMatrix } from './api';
import { signatureOf } from './axesDraft';
import { CombinationGrid } from './CombinationGrid';
import { matrixErrorMessage } from './errors';
import { VariantGenerator } from './VariantGenerator';

export function ProductVariantsScreen() {
  const t = useT();
  const productId = idParam(useLocalSearchParams().id);
  if (productId) return <Variants key={productId} productId={productId} />;
  return <ClosedPage icon="grid" title={t('variants.noProductTitle')} description={t('variants.noProductDescription')} />;
}

function Variants({ productId }: { productId: number }) {
  const t = useT();
  const locale = useLocale();
  const { data, error, isLoading, isRefetching, refetch } = useVariantMatrixQuery(productId);
  // Reset the page when the options are applied, so that the user sees its top and the variants.
  const [applyCount, setApplyCount] = useState(0);
  return (
    <DashboardFrame key={applyCount} refreshing={isRefetching} onRefresh={refetch}>
      {isLoading && <SkeletonPage stats={0} sections={2} />}
      {!isLoading && !data && (
        <SectionCard title={getLocalizedRoute(getCurrentRoute('/product-variants'), locale).label}>
          <FieldError message={matrixErrorMessage(error, locale)} />
          <Button size="sm" variant="soft" label={t('variants.retry')} onPress={refetch} />
        </SectionCard>
      )}
      {/* If a re-read fails, show the error above the tabs and keep the tabs, so that typed text stays. */}
      {data && error && <RetryLine message={matrixErrorMessage(error, locale)} onRetry={refetch} />}
      {data && <Tabs data={data} onApplied={() => setApplyCount((count) => count + 1)} />}
    </DashboardFrame>
  );
}

function Tabs({ data, onApplied }: { data: VariantMatrix; onApplied: () => void }) {
  const t = useT();
  const readOnly = useIsCashier();
  const [pickedTab, setPickedTab] = useState<string>();
  const latestPickedTab = useLatest(pickedTab);
  const count = data.variants.length;
  const tab = readOnly ? 'combinations' : (pickedTab ?? (count > 0 ? 'combinations' : 'options'));
  const tabs = [
    { key: 'combinations', label: t('variants.tabCombinations', { count }) },
    { key: 'options', label: t('variants.tabOptions') },
  ];
  return (
    <SectionCard
      title={t('variants.title', { name: data.product.product_name })}
      subtitle={t(readOnly ? 'variants.readOnly' : 'variants.subtitle')}
    >
      {!readOnly && <ChipTabs options={tabs} value={tab} onChange={setPickedTab} />}
      {tab === 'combinations' ? (
        <CombinationGrid data={data} readOnly={readOnly} />
      ) : (
        <VariantGenerator
          key={signatureOf(data.options)}
          data={data}
          // During the write, the user may have opened the other tab. A reset would then close an editor with typed prices.
          onApplied={() => latestPickedTab.current !== 'combinations' && onApplied()}
        />
      )}
    </SectionCard>
  );
}
