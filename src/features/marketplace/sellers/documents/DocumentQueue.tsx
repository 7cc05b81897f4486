/*
 * Lists the documents of all sellers for one status and lets the user view, approve, reject or
 * delete them. The chosen chip sets `status`, which selects the paged query and the texts for an
 * empty list. Rows offer the quick actions, and the menu button stores a document whose full list
 * of actions then opens in a sheet. Both ways lead to the same handlers from `useDocumentActions`,
 * whose `sheets` must be rendered here for the dialogs to appear.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { BentoIconButton, BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudListState } from '@/ui/crud/CrudListState';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { ShowMoreRows } from '@/ui/crud/ShowMoreRows';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import '@/texts/marketplace/sellerDocuments';
import { type SellerDocument, useDocumentQueueQuery } from './api';
import { canApprove, canReject, DOCUMENT_STATUSES, documentName, documentTone } from './rules';
import { useDocumentActions } from './useDocumentActions';
import { useDocumentLines } from './useDocumentLines';

/**
 * Statuses with their own text for an empty list. The others use the general text. Each key also
 * needs a second text with the ending `Hint`, because the description is built from it.
 */
const EMPTY_KEYS: Record<string, string | undefined> = { PENDING: 'r18.queue.empty', EXPIRED: 'r19.doc.emptyExpired' };

/**
 * Names the seller too, because the queue mixes sellers. Seller 7 without a name and a document
 * labelled "Permit" give "#7 · Permit", and a missing seller id gives "#-".
 */
const nameOf = (document: SellerDocument) =>
  `${document.seller_name || `#${document.seller_id ?? '-'}`} · ${documentName(document)}`;

/** The documents of all sellers by status, so that the owner can review them in one place. */
export function DocumentQueue() {
  const t = useT();
  const copy = useCrudCopy();
  const router = useRouter();
  const [status, setStatus] = useState('PENDING');
  // The status is part of the query key, so each status has its own cached list and pages.
  const list = useDocumentQueueQuery(status);
  // Passing `nameOf` makes the rejection dialog show the seller as well as the document.
  const { view, approve, askToReject, askToDelete, sheets } = useDocumentActions(nameOf);
  // Holds the document whose menu is open. Undefined means that the sheet is closed.
  const [menuDocument, setMenuDocument] = useState<SellerDocument>();
  const empty = EMPTY_KEYS[status] ?? 'r19.doc.emptyStatus';

  // An action that the status does not allow becomes `false` and is removed by the filter at the
  // end. For an expired document, the actions to view, open the seller and delete remain.
  const actionsOf = (document: SellerDocument): CrudAction[] =>
    [
      { key: 'view', icon: 'eye', label: t('r18.ver.view'), onPress: () => view(document) },
      canApprove(document) && {
        key: 'approve',
        icon: 'check-circle',
        label: t('r18.ver.approve'),
        // Approves at once, without a dialog, while rejecting and deleting ask first.
        onPress: () => approve(document),
      },
      canReject(document) && { key: 'reject', icon: 'slash', label: t('r18.ver.reject'), onPress: () => askToReject(document) },
      {
        key: 'seller',
        icon: 'external-link',
        label: t('r18.queue.openSeller'),
        onPress: () => router.push(`/seller-detail?id=${document.seller_id}`),
      },
      { key: 'delete', icon: 'trash-2', label: copy('delete'), danger: true, onPress: () => askToDelete(document) },
    ].filter((action) => action !== false);

  // The error is passed on only while there are no rows, so a failure after the first page does
  // not replace the documents that are already shown. The eye button of a row reaches `view`
  // through `onEdit`.
  return (
    <>
      <FilterChips
        options={DOCUMENT_STATUSES.map((one) => ({
          key: one,
          label: t(`r18.ver.status.${one}`),
          tone: documentTone(one) === 'danger' ? 'danger' : 'default',
        }))}
        value={status}
        onChange={setStatus}
      />
      <CrudListState
        isLoading={list.isLoading}
        error={list.rows.length === 0 && list.error}
        errorTitle={t('r18.queue.loadFailed')}
        onRetry={list.retry}
        isEmpty={list.rows.length === 0}
        emptyIcon="file-text"
        emptyTitle={t(empty)}
        emptyDescription={t(`${empty}Hint`)}
      >
        <BentoRows rows={list.rows} Row={DocumentRow} onEdit={view} onApprove={approve} onMenu={setMenuDocument} />
      </CrudListState>
      <ShowMoreRows list={list} />

      <CrudActionSheet
        open={!!menuDocument}
        title={menuDocument && nameOf(menuDocument)}
        actions={menuDocument ? actionsOf(menuDocument) : []}
        onClose={() => setMenuDocument(undefined)}
      />
      {sheets}
    </>
  );
}

/**
 * `onApprove` is taken out of the props because the rest is spread into `MenuRow`, which has no
 * use for it.
 */
function DocumentRow({ onApprove, ...props }: MenuRowProps<SellerDocument> & { onApprove: (document: SellerDocument) => void }) {
  const t = useT();
  const document = props.row;
  const { uploaded, validity } = useDocumentLines(document);
  // A status without a tone of its own gives `neutral`, and the icon then uses `warning` instead.
  const tone = documentTone(document.status);
  return (
    <MenuRow
      {...props}
      wrap
      leading={<BentoIconChip icon="file-text" tone={tone === 'neutral' ? 'warning' : tone} />}
      title={nameOf(document)}
      lines={[uploaded, validity?.text]}
      badge={
        // The second button is below the first. Side by side, the buttons would leave no room for the name.
        <View style={styles.buttons}>
          <BentoIconButton icon="eye" label={t('r18.ver.view')} onPress={() => props.onEdit(document)} />
          {canApprove(document) && (
            <BentoIconButton icon="check" label={t('r18.ver.approve')} onPress={() => onApprove(document)} />
          )}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({ buttons: { gap: 8 } });
