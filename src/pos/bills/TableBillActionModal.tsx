/*
 * Lets staff move a table's bills to a free table or merge another table's bill into this one.
 * Both modes share one dialog, which lists the suitable tables and keeps the picked id. A move is
 * sent straight from the list, while a merge first passes through a confirmation step. The tables
 * come from the page or, without those, from a cache per shop that is refreshed at each opening.
 * After sending, a refusal leaves the dialog open; other outcomes, except "closed", close it and
 * tell the page to re-read.
 */
import { useCallback, useEffect, useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { EmptyState } from '@/kit/EmptyState';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { KeyValue } from '@/kit/Rows';
import { SlipGuard } from '@/kit/SlipGuard';
import { Txt } from '@/kit/Txt';
import { shopOf, useUserStore } from '@/pos/data/session';
import { Banner } from '@/pos/kit/Banner';
import { NotLoaded } from '@/pos/orderKit/NotLoaded';
import { useIsQuestionOpen } from '@/pos/orderKit/staleCheck';
import { ListRowsSkeleton } from '@/pos/styles/placeholders/OpsSkeletons';
import { FooterButtons, ModalShell, TableOption, useIsCentred } from './billDialogParts';
import { type FnbTable, getMergeSources, getMoveTargets, getOpenBills } from './billModel';
import { moveOrMerge, reportFailure } from './billWrites';
import { useBillTexts } from './useBillTexts';
import { readTables } from './useTables';

type Props = {
  /**
   * Anything but "merge" acts as a move, also a missing mode.
   */
  mode?: 'move' | 'merge';
  isOpen: boolean;
  onClose: () => void;
  /** A move takes the bills from this table. A merge adds the bill of another table to this table. */
  sourceTable?: FnbTable | null;
  /** If this is missing, the dialog reads the tables from the back end. */
  tables?: FnbTable[];
  /** Called when the page should re-read the bills. */
  onDone: (data: unknown) => void;
};

const DARK_RED = '#B91C1C';

/** The last known tables of each shop. A dialog that opens again shows them until it has re-read the tables. */
const lastOperationalTables = new Map<string, FnbTable[]>();

/**
 * Returns the page's tables if there are any, else the cached ones of this shop. The result is
 * undefined only if neither exists, which the dialog shows as loading or failed.
 */
function useKnownTables(pageTables?: FnbTable[]) {
  // The shop is the key of the cache, so a user who changes shops does not see the tables of the
  // previous one.
  const shop = useUserStore(({ user }) => shopOf(user));
  // This is an object on purpose to keep: writing to the map does not render. Each `setLoadState`
  // passes a new object, so React renders even if `failed` was false before and stays false. With
  // a plain boolean, React could skip that render and the loaded tables would not appear.
  const [loadState, setLoadState] = useState({ failed: false });
  const load = useCallback(async () => {
    setLoadState({ failed: false });
    const tables = await readTables();
    // A failed read leaves the earlier tables in the cache, so they can still be shown, with a
    // banner above them.
    if (tables) lastOperationalTables.set(shop, tables);
    setLoadState({ failed: !tables });
  }, [shop]);
  // An empty array from the page counts as known tables, so it does not start a read.
  const mustLoad = !pageTables;
  useEffect(() => void (mustLoad && load()), [mustLoad, load]);
  return { knownTables: pageTables ?? lastOperationalTables.get(shop), failed: loadState.failed, load };
}

/** Moves a table's bills to a free table, or merges them with another table's bill. The form starts empty at each opening. */
export const TableBillActionModal = (props: Props) => (props.isOpen ? <Dialog {...props} /> : null);

/**
 * Holds both steps. `confirming` is set only by "Next" in a merge, so a move never reaches the
 * second step.
 */
function Dialog({ mode, onClose, sourceTable, tables, onDone }: Props) {
  const { say, nameOf } = useBillTexts();
  const isMerge = mode === 'merge';
  const isCentred = useIsCentred();
  const { knownTables, failed, load } = useKnownTables(tables);
  const [pickedId, setPickedId] = useState<FnbTable['id']>();
  const [confirming, setConfirming] = useState(false);
  const { busy: sending, run: whileSending } = useOneAtATime();
  const sourceId = sourceTable?.id;
  const findChoices = isMerge ? getMergeSources : getMoveTargets;
  const choices = useMemo(() => findChoices(knownTables, sourceId), [findChoices, knownTables, sourceId]);
  // Looks the table up again in the current choices. If a re-read removes it, for example because
  // it is no longer free, nothing is picked: the button is disabled, and an open confirmation
  // returns to the list.
  const pickedTable = choices.find(({ id }) => id === pickedId);

  // The text changes with the step and with the picked table, for example from "false 7" to "true
  // 7", so each combination counts as its own question.
  const isDialogOpen = useIsQuestionOpen(`${confirming} ${pickedId}`);

  const send = () =>
    whileSending(async () => {
      // Both tables need an id; without one, nothing is sent.
      if (!pickedTable?.id || !sourceTable?.id) return;
      const outcome = await moveOrMerge(isMerge, sourceTable, pickedTable, isDialogOpen);
      reportFailure(outcome);
      // After a refusal, staff can pick another table or try again. For "closed", the dialog
      // neither closes itself nor calls `onDone`.
      if (outcome.status === 'refused' || outcome.status === 'closed') return;
      onClose();
      // Null makes the page re-read without data, since the outcome of the request is not a plain
      // success.
      onDone(outcome.status === 'done' ? outcome.data : null);
    });

  if (confirming && pickedTable) {
    // Keeps `pickedId`, so the same table is still chosen when the list returns.
    const back = () => setConfirming(false);
    const busyLabel = sending && 'Merging...';
    return (
      <ModalShell
        title="Merge bills?"
        onClose={onClose}
        footer={
          <>
            <FooterButtons
              cancelLabel="Back"
              onCancel={back}
              label="Merge bills"
              busyLabel={busyLabel}
              tone={DARK_RED}
              onConfirm={send}
            />
            {/* "Merge bills" appears where "Next" was, and a merge cannot be undone, so ignore taps for a moment. */}
            <SlipGuard />
          </>
        }
      >
        <MergeWarning from={pickedTable} to={sourceTable} />
      </ModalShell>
    );
  }

  // In a merge this button only opens the confirmation. In a move it sends at once.
  const footer = (
    <FooterButtons
      onCancel={onClose}
      label={isMerge ? 'Next' : 'Move table'}
      busyLabel={sending && (isMerge ? 'Merging...' : 'Moving...')}
      disabled={!pickedTable}
      onConfirm={isMerge ? () => setConfirming(true) : send}
    />
  );
  // A failed read is shown in two ways: as a banner above the list if older tables are known, or
  // as a message with a retry button in place of the list if there are none. An empty list of
  // choices gets its own text for each mode.
  return (
    <ModalShell
      title={say(isMerge ? 'Merge with {table}' : 'Move {table}', { table: nameOf(sourceTable) })}
      onClose={onClose}
      footer={footer}
    >
      <Txt v="muted">
        {isMerge
          ? 'Pick the table whose bill joins this one.'
          : 'Pick an available table. All open bills on this table move with it.'}
      </Txt>
      {failed && knownTables && <Banner flush tone="danger" icon="wifi-off" message="Tables could not be loaded" />}
      {!knownTables ? (
        failed ? (
          <NotLoaded title="Tables could not be loaded" onRetry={load} />
        ) : (
          <ListRowsSkeleton count={5} avatar={false} />
        )
      ) : choices.length === 0 ? (
        <EmptyState icon="grid" title={isMerge ? 'No other table has an open bill' : 'No available tables'} />
      ) : (
        <ScrollView
          nestedScrollEnabled
          accessibilityRole="radiogroup"
          // On a phone the whole dialog scrolls, so the list must not have a maximum height.
          style={isCentred && styles.list}
          contentContainerStyle={styles.rows}
        >
          {choices.map((table) => (
            <TableOption
              key={table.id}
              table={table}
              picked={table === pickedTable}
              // The request already contains the chosen table, so do not show another one as chosen.
              onPick={() => !sending && setPickedId(table.id)}
            />
          ))}
        </ScrollView>
      )}
    </ModalShell>
  );
}

/**
 * The direction is easy to confuse. If the dialog was opened on table 4 and table 7 is picked,
 * `from` is table 7, whose bill is closed, and `to` is table 4. The list below names the open
 * bills of `from`, with the id where a bill has no number.
 */
function MergeWarning({ from, to }: { from: FnbTable; to?: FnbTable | null }) {
  const { color, radius } = useUi();
  const { say, money, nameOf } = useBillTexts();
  const names = { from: nameOf(from), to: nameOf(to) };
  return (
    <>
      <View style={[styles.warning, { backgroundColor: color.warningSoft, borderRadius: radius.inner }]}>
        <Icon name="alert-triangle" size={20} color={color.warning} />
        <Txt v="bodyBold" style={styles.grow}>
          {say('All items on {from} move to the bill on {to}. The bill on {from} will be closed.', names)}
        </Txt>
      </View>
      {getOpenBills(from).map(({ id, sales_no, total_price }) => (
        <KeyValue key={id} label={`#${sales_no || id}`} value={money(total_price)} />
      ))}
      <Txt v="small">A merge is refused when either bill has a coupon, points or a payment in progress.</Txt>
    </>
  );
}

/**
 * `grow` gives the warning text the width left beside the icon, so that long table names wrap
 * inside the box.
 */
const styles = StyleSheet.create({
  list: { maxHeight: 420 },
  rows: { gap: 8 },
  warning: { flexDirection: 'row', gap: 10, padding: 14 },
  grow: { flex: 1 },
});
