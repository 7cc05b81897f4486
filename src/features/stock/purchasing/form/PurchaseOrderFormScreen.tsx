/*
 * Decides from the route's parameters what the order form starts with. Without access to
 * purchasing the user gets a closed page; otherwise an order id comes before an ingredient id, and
 * with neither the form starts empty or with a given supplier. The two loaders show a skeleton
 * first. One then mounts the form with the draft, and the other with a line for the ingredient, or
 * without lines if it could not be read.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useIngredientDetailQuery } from '@/features/stock/recipesApi';
import { idParam } from '@/lib/links/routeParams';
import { ClosedPage } from '@/ui/ClosedPage';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useFirstRead } from '@/ui/hooks/useFirstRead';
import { SkeletonForm, SkeletonSection } from '@/ui/skeleton/layouts';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/stock/purchaseOrderForm';
import '@/texts/stock/purchasing';
import { usePurchaseOrdersVisible } from '../access';
import { useLastPurchaseQuery, usePurchaseOrderQuery } from '../api';
import { poErrorMessage } from '../errors';
import { PurchasingClosed } from '../PurchasingClosed';
import type { PurchaseOrderRecord } from '../records';
import { lineOfIngredient } from './lines';
import { PoForm } from './PoForm';

export function PurchaseOrderFormScreen() {
  const t = useT();
  const params = useLocalSearchParams();
  const id = idParam(params.id);
  const ingredientId = idParam(params.ingredient_id);

  if (!usePurchaseOrdersVisible()) return <PurchasingClosed heading={t(id ? 'po.editTitle' : 'po.new')} />;
  // The key mounts a new loader for another id, so the draft kept in its state cannot carry over
  // to a different order.
  if (id) return <EditLoader key={id} id={id} />;
  if (ingredientId) return <IngredientPrefill key={ingredientId} ingredientId={ingredientId} />;
  return <PoForm initialSupplierId={idParam(params.supplier_id)} openSuggestions={params.suggest === '1'} />;
}

function EditLoader({ id }: { id: number }) {
  const t = useT();
  const router = useRouter();
  const locale = useLocale();
  const { data: order, error, isLoading, isFetching, refetch } = usePurchaseOrderQuery(id);
  const isWaiting = useFirstRead({ isFetching });
  // Keep the draft, because the order may stop being a draft while the form is still open.
  const [draft, setDraft] = useState<PurchaseOrderRecord>();
  // Setting state during render makes React render again at once, and `!draft` stops this from
  // repeating. `isWaiting` holds it back during the first read, so the form does not start from an
  // older cached order.
  if (!draft && !isWaiting && order?.status === 'DRAFT') setDraft(order);

  // Comes before the other cases, so a later read, error or change of status does not take the
  // form away from the user.
  if (draft) return <PoForm existing={draft} />;
  if (isWaiting || isLoading) return <LoadingPage />;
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
  const toast = useToast();
  const locale = useLocale();
  const ingredient = useIngredientDetailQuery(ingredientId);
  const lastPurchase = useLastPurchaseQuery(ingredientId);
  const isWaiting = useFirstRead({ isFetching: ingredient.isFetching || lastPurchase.isFetching });

  // An effect event reads the latest error and language without being a dependency, so a change of
  // language does not show the toast again.
  const showError = useEffectEvent(() => toast.error(poErrorMessage(ingredient.error, locale)));
  const { isLoadingError } = ingredient;
  useEffect(() => {
    if (isLoadingError) showError();
  }, [isLoadingError]);

  if (isWaiting) return <LoadingPage />;
  // Without the ingredient, the user can still choose the products of the order in the form.
  const lines = ingredient.data ? [lineOfIngredient(ingredient.data, lastPurchase.data?.unit_cost)] : [];
  // If the last purchase is unknown, the supplier stays undefined and the user has to pick one.
  return <PoForm initialSupplierId={lastPurchase.data?.supplier_id} prefillLines={lines} />;
}

const LoadingPage = () => (
  <DashboardFrame>
    <SkeletonForm fields={4} />
    <SkeletonSection />
  </DashboardFrame>
);
