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
import { readFloor } from './useTables';

type Props = {
  mode?: 'move' | 'merge';
  isOpen: boolean;
  onClose: () => void;
  /** The table from which a move takes the bills, or to which a merge adds the bill of another table. */
  sourceTable?: FnbTable | null;
  /** If this is missing, the dialog reads the tables from the back end. */
  tables?: FnbTable[];
  /** Called when the page should re-read the bills. */
  onDone: (data: unknown) => void;
};

const DARK_RED = '#B91C1C';

/** The last known tables of each shop. A dialog that opens again shows them until it has re-read the tables. */
const lastOperationalTables = new Map<string, FnbTable[]>();

function useKnownTables(given?: FnbTable[]) {
  const shop = useUserStore(({ user }) => shopOf(user));
  const [read, setRead] = useState({ failed: false });
  const load = useCallback(async () => {
    setRead({ failed: false });
    const floor = await readFloor();
    if (floor) lastOperationalTables.set(shop, floor);
    setRead({ failed: !floor });
  }, [shop]);
  const wanted = !given;
  useEffect(() => void (wanted && load()), [wanted, load]);
  return { known: given ?? lastOperationalTables.get(shop), failed: read.failed, load };
}

/** Moves a table's bills to a free table, or merges them with another table's bill. The form starts empty at each opening. */
export const TableBillActionModal = (props: Props) => (props.isOpen ? <Dialog {...props} /> : null);

function Dialog({ mode, onClose, sourceTable, tables, onDone }: Props) {
  const { say, nameOf } = useBillTexts();
  const merging = mode === 'merge';
  const isCentred = useIsCentred();
  const { known, failed, load } = useKnownTables(tables);
  const [pickedId, setPickedId] = useState<FnbTable['id']>();
  const [confirming, setConfirming] = useState(false);
  const { busy: sending, run: whileSending } = useOneAtATime();
  const sourceId = sourceTable?.id;
  const choices = useMemo(() => (merging ? getMergeSources : getMoveTargets)(known, sourceId), [merging, known, sourceId]);
  const picked = choices.find(({ id }) => id === pickedId);

  const isAsked = useIsQuestionOpen(`${confirming} ${pickedId}`);

  const send = () =>
    whileSending(async () => {
      if (!picked?.id || !sourceTable?.id) return;
      const outcome = await moveOrMerge(merging, sourceTable, picked, isAsked);
      reportFailure(outcome);
      if (outcome.is === 'refused' || outcome.is === 'closed') return;
      onClose();
      onDone(outcome.is === 'done' ? outcome.data : null);
    });

  if (confirming && picked) {
    const back = () => setConfirming(false);
    const busyLabel = sending && 'Merging...';
    return (
      <ModalShell
        title="Merge bills?"
        onClose={onClose}
        footer={
          <>
            <FooterButtons
              cancel="Back"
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
        <MergeWarning from={picked} to={sourceTable} />
      </ModalShell>
    );
  }

  const footer = (
    <FooterButtons
      onCancel={onClose}
      label={merging ? 'Next' : 'Move table'}
      busyLabel={sending && (merging ? 'Merging...' : 'Moving...')}
      disabled={!picked}
      onConfirm={merging ? () => setConfirming(true) : send}
    />
  );
  return (
    <ModalShell
      title={say(merging ? 'Merge with {table}' : 'Move {table}', { table: nameOf(sourceTable) })}
      onClose={onClose}
      footer={footer}
    >
      <Txt v="muted">
        {merging
          ? 'Pick the table whose bill joins this one.'
          : 'Pick an available table. All open bills on this table move with it.'}
      </Txt>
      {failed && known && <Banner flush tone="danger" icon="wifi-off" message="Tables could not be loaded" />}
      {!known ? (
        failed ? (
          <NotLoaded title="Tables could not be loaded" onRetry={load} />
        ) : (
          <ListRowsSkeleton count={5} avatar={false} />
        )
      ) : choices.length === 0 ? (
        <EmptyState icon="grid" title={merging ? 'No other table has an open bill' : 'No available tables'} />
      ) : (
        <ScrollView
          nestedScrollEnabled
          accessibilityRole="radiogroup"
          // On a phone the whole dialog scrolls, so the list must not have a maximum height.
          style={isCentred && styles.list}
          contentContainerStyle={styles.rows}
        >
          {choices.map((table) => (
            <TableOption key={table.id} table={table} picked={table === picked} onPick={() => setPickedId(table.id)} />
          ))}
        </ScrollView>
      )}
    </ModalShell>
  );
}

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

const styles = StyleSheet.create({
  list: { maxHeight: 420 },
  rows: { gap: 8 },
  warning: { flexDirection: 'row', gap: 10, padding: 14 },
  grow: { flex: 1 },
});
