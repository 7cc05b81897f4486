import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useIngredientDetailQuery } from '@/features/stock/recipesApi';
import { idParam } from '@/lib/links/routeParams';
import { ClosedPage } from '@/ui/ClosedPage';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { SkeletonForm, SkeletonSection } from '@/ui/skeleton/layouts';
import '@/texts/stock/purchaseOrderForm';
import '@/texts/stock/purchasing';
import { usePurchaseOrdersVisible } from '../access';
import { useLastPurchaseQuery, usePurchaseOrderQuery } from '../api';
import { poErrorMessage } from '../errors';
import { PurchasingClosed } from '../PurchasingClosed';
import type { PurchaseOrderRecord } from '../records';
import { lineOfIngredient } from './lines';
import { PoForm } from './PoForm';

/** Writes a new order, one that starts from an ingredient, or a saved draft. */
export function PurchaseOrderFormScreen() {
  const t = useT();
  const params = useLocalSearchParams();
  const id = idParam(params.id);
  const ingredientId = idParam(params.ingredient_id);

  if (!usePurchaseOrdersVisible()) return <PurchasingClosed heading={t(id ? 'po.editTitle' : 'po.new')} />;
  if (id) return <EditLoader key={id} id={id} />;
  if (ingredientId) return <IngredientPrefill key={ingredientId} ingredientId={ingredientId} />;
  return <PoForm initialSupplierId={idParam(params.supplier_id)} openSuggestions={params.suggest === '1'} />;
}

/** The form is filled once, so not from an old copy; and once it stands, no later read may take it away. */
function useFirstReadDone(isFetching: boolean) {
  const [isDone, setDone] = useState(!isFetching);
  if (!isDone && !isFetching) setDone(true);
  return isDone;
}

function EditLoader({ id }: { id: number }) {
  const t = useT();
  const router = useRouter();
  const locale = useLocale();
  const { data: order, error, isLoading, isFetching, refetch } = usePurchaseOrderQuery(id);
  const isRead = useFirstReadDone(isFetching);
  // Marked as ordered, it is read again before the form has gone: that is no refusal.
  const [draft, setDraft] = useState<PurchaseOrderRecord>();
  if (!draft && isRead && order?.status === 'DRAFT') setDraft(order);

  if (draft) return <PoForm existing={draft} />;
  if (!isRead || isLoading) return <Waiting />;
  if (!order)
    return (
      <DashboardFrame refreshing={isFetching} onRefresh={refetch}>
        <ErrorState title={t('po.loadFailed')} description={poErrorMessage(error, locale)} onRetry={refetch} />
      </DashboardFrame>
    );
  return (
    <ClosedPage
      heading={order.po_number}
      icon="edit-2"
      title={t('po.notDraftTitle')}
      description={t('po.notDraftDescription')}
      actionLabel={t('po.openDetail')}
      onAction={() => router.dismissTo(`/purchase-order-detail?id=${id}`)}
    />
  );
}

function IngredientPrefill({ ingredientId }: { ingredientId: number }) {
  const ingredient = useIngredientDetailQuery(ingredientId);
  const last = useLastPurchaseQuery(ingredientId);

  if (!useFirstReadDone(ingredient.isFetching || last.isFetching)) return <Waiting />;
  const lines = ingredient.data ? [lineOfIngredient(ingredient.data, last.data?.unit_cost)] : [];
  return <PoForm initialSupplierId={last.data?.supplier_id} prefillLines={lines} />;
}

const Waiting = () => (
  <DashboardFrame>
    <SkeletonForm fields={4} />
    <SkeletonSection />
  </DashboardFrame>
);
