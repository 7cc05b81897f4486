import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { formatCurrency } from '@/lib/numbers/money';
import { BentoIconButton, BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudModal } from '@/ui/crud/CrudModal';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { NextPage } from '@/ui/crud/NextPage';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import '@/texts/marketplace/sellers';
import { type Decision, useModerateProductMutation, usePendingProductsQuery, type WaitingProduct } from './api';

const offerOf = ({ sellers, seller_id, price }: WaitingProduct) =>
  `${sellers?.display_name || (seller_id ? `#${seller_id}` : '-')} · ${formatCurrency(price)}`;

/** The products that wait for the owner's approval, the oldest first. */
export function ModerationQueue() {
  const t = useT();
  const list = usePendingProductsQuery();
  const moderate = useModerateProductMutation();
  const [inMenu, setInMenu] = useState<WaitingProduct>();
  const form = useCrudForm({ id: 0, name: '', offer: '', decision: 'APPROVE' as Decision, note: '' });
  const { id, name, offer, decision, note } = form.values;
  const rejects = decision === 'REJECT';

  const ask = (product: WaitingProduct, decision: Decision = 'APPROVE') =>
    form.open({ id: product.id, name: product.product_name ?? '', offer: offerOf(product), decision, note: '' });
  const actionsOf = (product: WaitingProduct): CrudAction[] => [
    { key: 'approve', icon: 'check-circle', label: t('sellers.mod.approve'), onPress: () => ask(product) },
    { key: 'reject', icon: 'slash', label: t('sellers.mod.reject'), danger: true, onPress: () => ask(product, 'REJECT') },
  ];
  const decide = () =>
    form.save(() => moderate({ id, decision, note }), {
      validate: () => ({ note: rejects && !note.trim() ? t('sellers.mod.noteRequired') : null }),
      successMessage: t(rejects ? 'sellers.mod.rejected' : 'sellers.mod.approved'),
    });

  return (
    <>
      <CrudListState
        isLoading={list.isLoading}
        error={list.error}
        errorTitle={t('sellers.mod.loadFailed')}
        onRetry={list.retry}
        isEmpty={list.rows.length === 0}
        emptyIcon="check-square"
        emptyTitle={t('sellers.mod.empty')}
        emptyDescription={t('sellers.mod.emptyHint')}
      >
        <BentoRows rows={list.rows} Row={WaitingRow} onEdit={ask} onMenu={setInMenu} />
      </CrudListState>
      <NextPage list={list} />

      <CrudActionSheet
        open={!!inMenu}
        title={inMenu?.product_name ?? undefined}
        actions={inMenu ? actionsOf(inMenu) : []}
        onClose={() => setInMenu(undefined)}
      />
      <CrudModal
        {...form.modal}
        title={`${t(rejects ? 'sellers.mod.rejectTitle' : 'sellers.mod.approveTitle')}: ${name}`}
        description={offer}
        confirmLabel={t(rejects ? 'sellers.mod.reject' : 'sellers.mod.approve')}
        danger={rejects}
        onConfirm={decide}
      >
        <CrudTextField
          {...form.text('note')}
          label={t(rejects ? 'sellers.mod.note' : 'sellers.mod.noteOptional')}
          required={rejects}
          multiline
          maxLength={255}
        />
      </CrudModal>
    </>
  );
}

function WaitingRow(props: MenuRowProps<WaitingProduct>) {
  const t = useT();
  const { id, product_name } = props.row;
  return (
    <MenuRow
      {...props}
      wrap
      leading={<BentoIconChip icon="check-square" tone="warning" />}
      title={product_name || `#${id}`}
      lines={[offerOf(props.row)]}
      badge={<BentoIconButton icon="check" label={t('sellers.mod.approve')} onPress={() => props.onEdit(props.row)} />}
    />
  );
}
