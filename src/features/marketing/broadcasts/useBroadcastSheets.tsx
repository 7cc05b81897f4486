/*
 * Holds the state behind the broadcast page's sheets: the row menu, the editor, the send dialog,
 * the details and the cancel confirmation. A row's status decides which actions its menu offers,
 * and those actions open the other sheets. The editor can also be opened by the add button or by a
 * segment id in the URL. Text from a new broadcast that the user left is kept here and handed to
 * the next of those two openings, which then clears it.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { idParam } from '@/lib/links/routeParams';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useCrudDelete } from '@/ui/crud/useCrudDelete';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import '@/texts/marketing/waBroadcasts';
import { broadcastRecord, useCancelWaBroadcastMutation, type WaBroadcast } from './api';
import { BroadcastDetail } from './BroadcastDetail';
import { BroadcastEditor } from './BroadcastEditor';
import { canCancel, duplicateValues, isDraft, sendValues } from './rules';
import { SendDialog } from './SendDialog';

/** The sheets of the broadcasts page, and functions that open them. Render `sheets` in the page. */
export function useBroadcastSheets(rows: readonly WaBroadcast[]) {
  const t = useT();
  const copy = useCrudCopy();
  const router = useRouter();
  const editor = useRecordForm(broadcastRecord);
  /** The typed text of a new broadcast, kept while the user creates the first segment. */
  const [unfinishedDraft, setUnfinishedDraft] = useState<typeof editor.values>();
  // The form needs values before a broadcast is chosen. `send` opens it with the current time and
  // the row, which replace these.
  const sendForm = useCrudForm(sendValues(0));
  const cancel = useCancelWaBroadcastMutation();
  // Uses the delete hook for its steps of asking, confirming and running. Nothing is deleted: the
  // confirmed action cancels the broadcast.
  const cancelDialog = useCrudDelete(({ id }: WaBroadcast) => cancel(id), t('waBroadcasts.canceled'));
  const [menuRow, setMenuRow] = useState<WaBroadcast>();
  // Keeps the id and not the row, so the detail sheet receives the current row from `rows` after
  // each refetch.
  const [detailId, setDetailId] = useState<number>();

  const segmentInUrl = idParam(useLocalSearchParams().segment_id);
  // As an effect event, this reads the latest draft and router without being a dependency of the
  // effect. A change of the draft therefore does not run the effect again.
  const writeToSegment = useEffectEvent((segment_id: number) => {
    // The kept text wins over blank values, but the segment from the URL replaces the one in the
    // draft.
    editor.open({ ...(unfinishedDraft ?? broadcastRecord.values()), segment_id });
    setUnfinishedDraft(undefined);
    // Clear the parameter, so that the same segment id can trigger the effect again later and a
    // remount does not reopen the editor.
    router.setParams({ segment_id: undefined });
  });
  useEffect(() => {
    if (!segmentInUrl) return;
    // Wait until the page is drawn. If a link has opened the app on this page, the router is not ready before that.
    const timer = setTimeout(() => writeToSegment(segmentInUrl));
    // If the segment changes or the page unmounts before the timer fires, the editor must not open
    // for the old value.
    return () => clearTimeout(timer);
  }, [segmentInUrl]);

  // Only drafts open in the editor; a broadcast with any other status, or with none, opens its
  // details.
  const open = (row: WaBroadcast) => (isDraft(row) ? editor.edit(row) : setDetailId(row.id));

  // Continues the kept draft if there is one. Clearing it afterwards means that a second press
  // starts without the old text.
  function add() {
    editor.open(unfinishedDraft);
    setUnfinishedDraft(undefined);
  }

  // The detail sheet can ask for this too, so it is closed first and does not stay open along with
  // the confirmation.
  function askToCancel(row: WaBroadcast) {
    setDetailId(undefined);
    cancelDialog.ask(row);
  }

  // A draft gets edit, send and duplicate. A SCHEDULED broadcast gets details, duplicate and
  // cancel, and a SENT one only details and duplicate.
  function actionsOf(row: WaBroadcast) {
    // The clock is read on the press, so a menu that has been open for a while still leads to a
    // current suggestion.
    const send = () => sendForm.open(sendValues(Date.now(), row));
    const duplicate = () => editor.open(duplicateValues(row, t('waBroadcasts.copySuffix')));
    const actions: (CrudAction | false)[] = [
      isDraft(row) && { key: 'edit', icon: 'edit', label: copy('edit'), onPress: () => open(row) },
      isDraft(row) && { key: 'send', icon: 'send', label: t('waBroadcasts.send'), onPress: send },
      !isDraft(row) && { key: 'detail', icon: 'trending-up', label: t('waBroadcasts.details'), onPress: () => open(row) },
      { key: 'duplicate', icon: 'copy', label: t('waBroadcasts.duplicate'), onPress: duplicate },
      canCancel(row) && {
        key: 'cancel',
        icon: 'x-circle',
        label: t('waBroadcasts.cancelTitle'),
        danger: true,
        onPress: () => askToCancel(row),
      },
    ];
    // Conditions that do not hold leave `false` in the array; drop those entries before the sheet
    // receives it.
    return actions.filter((action) => action !== false);
  }

  // CrudModal gets this flag under the name `isSaving`, so it is taken out of the props that are
  // spread.
  const { isDeleting, ...confirmProps } = cancelDialog.confirm;
  const sheets = (
    <>
      <CrudActionSheet
        open={!!menuRow}
        title={menuRow?.name ?? ''}
        actions={menuRow ? actionsOf(menuRow) : []}
        onClose={() => setMenuRow(undefined)}
      />
      <BroadcastEditor form={editor} onLeave={() => editor.isNew && setUnfinishedDraft(editor.values)} />
      <SendDialog form={sendForm} />
      <BroadcastDetail
        id={detailId}
        row={rows.find((row) => row.id === detailId)}
        onCancel={askToCancel}
        onClose={() => setDetailId(undefined)}
      />
      <CrudModal
        {...confirmProps}
        isSaving={isDeleting}
        title={t('waBroadcasts.cancelTitle')}
        description={cancelDialog.row?.name || undefined}
        confirmLabel={t('waBroadcasts.confirmCancel')}
        danger
        cancelLabel={t('waBroadcasts.keep')}
      >
        <Txt v="small">{t('waBroadcasts.cancelBody')}</Txt>
      </CrudModal>
    </>
  );
  return { add, open, openMenu: (row: WaBroadcast) => setMenuRow(row), sheets };
}
