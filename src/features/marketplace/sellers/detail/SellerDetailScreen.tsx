import { useQueryClient } from '@tanstack/react-query';
import { useLocalSearchParams } from 'expo-router';
import { ApiError } from '@/core/api/envelope';
import { useT } from '@/core/i18n/translate';
import { useIsOwner } from '@/core/shop/roles';
import { idParam } from '@/lib/links/routeParams';
import { Loaded } from '@/ui/crud/Loaded';
import { EmptyState } from '@/ui/crud/StateBlocks';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/marketplace/sellerDetail';
import { SELLERS, useSellerBalanceQuery, useSellerDetailQuery } from '../api';
import { SellerVerificationSection } from '../documents/SellerVerificationSection';
import { useSellerShopType } from '../useSellerTerms';
import { SellerActions } from './SellerActions';
import { BalanceCard, CommissionCard, ProfileCard, ProviderRecordCard, SellerHeader } from './SellerCards';
import { SellerLedger } from './SellerLedger';
import { SellerTypeSection } from './SellerTypeSection';

/** The details of a seller. Only the owner sees the balance and the documents, and can change the status. */
export function SellerDetailScreen() {
  const t = useT();
  const id = idParam(useLocalSearchParams().id);
  if (id) return <Detail key={id} id={id} />;
  return (
    <DashboardFrame>
      <SectionCard title={t('sellers.d.title')}>
        <EmptyState icon="shopping-bag" title={t('sellers.d.notFound')} />
      </SectionCard>
    </DashboardFrame>
  );
}

function Detail({ id }: { id: number }) {
  const t = useT();
  const cache = useQueryClient();
  const isOwner = useIsOwner();
  const type = useSellerShopType();
  const query = useSellerDetailQuery(id);
  const balance = useSellerBalanceQuery(id, isOwner);
  // Without a connection, keep the page and any open form. If the seller was deleted, show the error.
  const data = query.error instanceof ApiError && query.error.status === 404 ? undefined : query.data;

  return (
    <DashboardFrame
      refreshing={query.isRefetching || balance.isRefetching}
      onRefresh={() => cache.invalidateQueries({ queryKey: SELLERS })}
      footer={isOwner && data ? <SellerActions seller={data} /> : undefined}
    >
      <Loaded query={{ ...query, data }} errorTitle={t('sellers.d.loadFailed')}>
        {(seller) => (
          <>
            <SellerHeader seller={seller} balance={isOwner && !balance.error ? balance.data : undefined} />
            <ProfileCard seller={seller} />
            {type === 'BOOKING' && <ProviderRecordCard seller={seller} />}
            {isOwner && <SellerVerificationSection sellerId={id} />}
            {isOwner && <BalanceCard query={balance} />}
            <CommissionCard seller={seller} />
            {type && <SellerTypeSection seller={seller} type={type} />}
            {isOwner && <SellerLedger id={id} />}
          </>
        )}
      </Loaded>
    </DashboardFrame>
  );
}
