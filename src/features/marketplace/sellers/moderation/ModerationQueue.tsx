/*
 * Lists the products that wait for approval and sends the owner's decision on each one. A row or
 * its menu opens one shared dialog, whose form holds a copy of the product's id, name and offer
 * together with the decision. The decision sets the texts of the dialog, its danger style and
 * whether a note is required. Confirming validates the note and sends the id, decision and note
 * through the mutation.
 */
import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { formatCurrency } from '@/lib/numbers/money';
import { BentoIconButton, BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudModal } from '@/ui/crud/CrudModal';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { ShowMoreRows } from '@/ui/crud/ShowMoreRows';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import '@/texts/marketplace/sellers';
import { type Decision, useModerateProductMutation, usePendingProductsQuery, type WaitingProduct } from './api';

/**
 * Falls back from the seller's name to the id and then to a dash. Seller 12 without a name gives
 * "#12" before the price.
 */
const offerOf = ({ sellers, seller_id, price }: WaitingProduct) =>
  `${sellers?.display_name || (seller_id ? `#${seller_id}` : '-')} · ${formatCurrency(price)}`;

/** The products that wait for the owner's approval, the oldest first. */
export function ModerationQueue() {
  const t = useT();
  const list = usePendingProductsQuery();
  const moderate = useModerateProductMutation();
  // Holds the product whose menu is open. Undefined closes the sheet.
  const [menuProduct, setMenuProduct] = useState<WaitingProduct>();
  // The name and offer are copied into the form, so the dialog does not depend on the product
  // still being in the list. The cast widens the type of the decision, so that the form also
  // accepts `REJECT`.
  const form = useCrudForm({ id: 0, name: '', offer: '', decision: 'APPROVE' as Decision, note: '' });
  const { id, name, offer, decision, note } = form.values;
  const isRejection = decision === 'REJECT';

  // The decision defaults to `APPROVE`, so the function also works as `onEdit`, which the check
  // button calls with just the product. The note starts empty each time, so text from an earlier
  // product is not sent with this one.
  const openDialog = (product: WaitingProduct, decision: Decision = 'APPROVE') =>
    form.open({ id: product.id, name: product.product_name ?? '', offer: offerOf(product), decision, note: '' });
  // Both actions open the dialog. Neither sends a decision by itself.
  const actionsOf = (product: WaitingProduct): CrudAction[] => [
    { key: 'approve', icon: 'check-circle', label: t('sellers.mod.approve'), onPress: () => openDialog(product) },
    { key: 'reject', icon: 'slash', label: t('sellers.mod.reject'), danger: true, onPress: () => openDialog(product, 'REJECT') },
  ];
  // Reads the values from the form, so the decision applies to the product for which the dialog
  // was opened.
  const decide = () =>
    form.save(() => moderate({ id, decision, note }), {
      // Null means that the note is fine. A note of only spaces blocks a rejection, but an
      // approval passes with or without a note.
      validate: () => ({ note: isRejection && !note.trim() ? t('sellers.mod.noteRequired') : null }),
      successMessage: t(isRejection ? 'sellers.mod.rejected' : 'sellers.mod.approved'),
    });

  // The menu and the dialog have separate states, so choosing an action can open the dialog while
  // the menu closes. The dialog serves both decisions, and `isRejection` switches its title,
  // button, label and required mark together.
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
        <BentoRows rows={list.rows} Row={WaitingRow} onEdit={openDialog} onMenu={setMenuProduct} />
      </CrudListState>
      <ShowMoreRows list={list} />

      <CrudActionSheet
        open={!!menuProduct}
        title={menuProduct?.product_name ?? undefined}
        actions={menuProduct ? actionsOf(menuProduct) : []}
        onClose={() => setMenuProduct(undefined)}
      />
      <CrudModal
        {...form.modal}
        title={`${t(isRejection ? 'sellers.mod.rejectTitle' : 'sellers.mod.approveTitle')}: ${name}`}
        description={offer}
        confirmLabel={t(isRejection ? 'sellers.mod.reject' : 'sellers.mod.approve')}
        danger={isRejection}
        onConfirm={decide}
      >
        <CrudTextField
          {...form.text('note')}
          label={t(isRejection ? 'sellers.mod.note' : 'sellers.mod.noteOptional')}
          required={isRejection}
          multiline
          maxLength={255}
        />
      </CrudModal>
    </>
  );
}

/**
 * The check button goes through `onEdit` and opens the dialog, so the owner can add a note before
 * approving. A product without a name shows its id, such as "#31".
 */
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
