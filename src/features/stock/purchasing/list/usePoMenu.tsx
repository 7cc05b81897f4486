import { useRouter } from 'expo-router';
import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { dotted } from '@/lib/text/dotted';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudDeleteConfirm } from '@/ui/crud/CrudModal';
import { useCrudDelete } from '@/ui/crud/useCrudDelete';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import '@/texts/stock/purchasing';
import { useDeletePurchaseOrderMutation } from '../api';
import { inWords } from '../errors';
import type { PurchaseOrderRecord } from '../records';
import { poCan } from '../status';

/** What can be done with an order from the list. `sheets` belongs in the page. */
export function usePoMenu() {
  const t = useT();
  const locale = useLocale();
  const copy = useCrudCopy();
  const router = useRouter();
  const deleteOrder = useDeletePurchaseOrderMutation();
  const removal = useCrudDelete(({ id }: PurchaseOrderRecord) => deleteOrder(id).catch(inWords(locale)), t('po.deleted'));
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
        onPress: () => removal.ask(po),
      },
    ];
    return actions.filter((action) => action !== false);
  }

  const sheets = (
    <>
      <CrudActionSheet
        open={!!order}
        title={order && dotted(order.po_number, order.supplier_name || '-')}
        actions={order ? actionsOf(order) : []}
        onClose={() => setOrder(undefined)}
      />
      <CrudDeleteConfirm {...removal.confirm} itemLabel={removal.row?.po_number} />
    </>
  );
  return { open: setOrder, openDetail, sheets };
}
