import { useRouter } from 'expo-router';
import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import '@/texts/stock/purchasing';
import type { PurchaseOrderRecord } from '../records';
import { poCan } from '../status';
import { usePoDeletion } from '../usePoDeletion';

/** Returns `open`, which opens the menu of an order in the list. Render `sheets` in the page. */
export function usePoMenu() {
  const t = useT();
  const copy = useCrudCopy();
  const router = useRouter();
  const deletion = usePoDeletion();
  const [order, setOrder] = useState<PurchaseOrderRecord>();

  const openDetail = ({ id }: PurchaseOrderRecord, action?: 'receive' | 'payment') =>
    router.push(`/purchase-order-detail?id=${id}${action ? `&action=${action}` : ''}`);

  function actionsOf(po: PurchaseOrderRecord) {
    const edit = () => router.push(`/purchase-order-form?id=${po.id}`);
    const actions: (CrudAction | false)[] = [
      { key: 'open', icon: 'external-link', label: t('po.action.open'), onPress: () => openDetail(po) },
      po.status === 'DRAFT' && poCan(po, 'edit') && { key: 'edit', icon: 'edit', label: copy('edit'), onPress: edit },
      poCan(po, 'receive') && {
        key: 'receive',
        icon: 'inbox',
        label: t('po.action.receive'),
        onPress: () => openDetail(po, 'receive'),
      },
      poCan(po, 'payment') && {
        key: 'payment',
        icon: 'credit-card',
        label: t('po.action.payment'),
        onPress: () => openDetail(po, 'payment'),
      },
      poCan(po, 'delete') && {
        key: 'delete',
        icon: 'trash-2',
        label: copy('delete'),
        danger: true,
        onPress: () => deletion.ask(po),
      },
    ];
    return actions.filter((action) => action !== false);
  }

  const sheets = (
    <>
      <CrudActionSheet
        open={!!order}
        title={order && joinWithDots(order.po_number, order.supplier_name || '-')}
        actions={order ? actionsOf(order) : []}
        onClose={() => setOrder(undefined)}
      />
      {deletion.dialog}
    </>
  );
  return { open: setOrder, openDetail, sheets };
}
