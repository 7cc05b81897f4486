import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { StatusPill } from '@/kit/Badges';
import { SectionTitle } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/reply';
import { posDateFormat } from '@/pos/data/posDate';
import { Row, RowList } from '@/pos/kit/RowList';
import { ShimmerRows } from '@/pos/kit/ShimmerRows';
import { verbatim } from '@/pos/language/current';
import { usePassWords } from '@/pos/passes/usePassWords';
import { type RecentCheckin, recentCheckins } from './checkinCalls';
import { personName, reasonMessage, resultOf } from './checkinTexts';
import { askDesk } from './useDesk';

/** Read whenever the desk comes into sight. A list that is shown stays when a later read fails. */
export function useRecentCheckins() {
  const [rows, setRows] = useState<RecentCheckin[] | null>(null);
  const [failed, setFailed] = useState(false);
  const latest = useRef(0);
  const reload = useCallback(() => {
    const read = ++latest.current;
    setFailed(false);
    askDesk<RecentCheckin[]>(recentCheckins).then(({ ok, data }) => {
      if (read !== latest.current) return;
      if (ok) setRows(rowsOf(data));
      else setFailed(true);
    });
  }, []);
  useFocusEffect(reload);
  return { rows, failed, reload };
}

export function RecentCheckins({ rows, failed, reload }: ReturnType<typeof useRecentCheckins>) {
  return (
    <>
      <SectionTitle title="Recent" action="Refresh" onAction={reload} style={TITLE} />
      {rows?.length ? (
        <RowList>
          {rows.map((row) => (
            <CheckinRow key={row.id} row={row} />
          ))}
        </RowList>
      ) : rows || failed ? (
        <Txt v="small">{rows ? 'No check-ins yet today.' : 'Could not load the latest check-ins.'}</Txt>
      ) : (
        <ShimmerRows rows={3} />
      )}
    </>
  );
}

function CheckinRow({ row }: { row: RecentCheckin }) {
  const { t, passWord } = usePassWords();
  const { ok } = resultOf(row);
  const tone = ok ? 'success' : 'danger';
  const name = personName(row);
  const about = ok ? row.pass_name : reasonMessage(row.reason, {}, t, passWord);
  return (
    <Row
      icon={ok ? 'check' : 'x'}
      tone={tone}
      title={name === '-' ? 'Unknown QR' : verbatim(name)}
      subtitle={[posDateFormat(row.created_at, 'HH:mm'), about].filter(Boolean).join(' · ')}
      right={<StatusPill tone={tone} label={ok ? 'OK' : 'DENIED'} />}
    />
  );
}

const TITLE = { marginTop: 8, marginBottom: 0 };
