/*
 * Lists the latest check-ins with time, name and verdict. The hook is separate from the list
 * because the desk calls it and passes the result in, which lets it reload the rows after each
 * request.
 */
import { StatusPill } from '@/kit/Badges';
import { SectionTitle } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { posDateFormat } from '@/pos/data/posDate';
import { type Read, type Rows, useRows } from '@/pos/data/useRead';
import { Row, RowList } from '@/pos/kit/RowList';
import { ShimmerRows } from '@/pos/kit/ShimmerRows';
import { verbatim } from '@/pos/language/current';
import { usePassTexts } from '@/pos/passes/usePassTexts';
import { type RecentCheckin, recentCheckins } from './checkinCalls';
import { personName, reasonMessage, resultOf } from './checkinTexts';
import { deskContext } from './useDesk';

/**
 * Defined once outside the components, so its identity is stable between renders; the desk context
 * is read anew at each call.
 */
const readRecent: Read<RecentCheckin[]> = (done) => recentCheckins(done, deskContext());
export const useRecentCheckins = () => useRows(readRecent, { onFocus: true });

/**
 * Existing rows win over loading and failure, so a refresh does not blank the list. The shimmer
 * and the messages appear only when there are no rows.
 */
export function RecentCheckins({ rows, loading, failed, load }: Rows<RecentCheckin>) {
  return (
    <>
      <SectionTitle title="Recent" action="Refresh" onAction={load} style={TITLE} />
      {rows.length > 0 ? (
        <RowList>
          {rows.map((row) => (
            <CheckinRow key={row.id} row={row} />
          ))}
        </RowList>
      ) : loading ? (
        <ShimmerRows rows={3} />
      ) : (
        <Txt v="small">{failed ? 'Could not load the latest check-ins.' : 'No check-ins yet today.'}</Txt>
      )}
    </>
  );
}

function CheckinRow({ row }: { row: RecentCheckin }) {
  const { t, passWord } = usePassTexts();
  const { ok } = resultOf(row);
  const tone = ok ? 'success' : 'danger';
  const name = personName(row);
  // An admitted row shows its pass, a refused one its reason. The reason is worded without the
  // full answer that the banner has, hence the empty object.
  const detail = ok ? row.pass_name : reasonMessage(row.reason, {}, t, passWord);
  return (
    <Row
      icon={ok ? 'check' : 'x'}
      tone={tone}
      title={name === '-' ? 'Unknown QR' : verbatim(name)}
      subtitle={[posDateFormat(row.created_at, 'HH:mm'), detail].filter(Boolean).join(' · ')}
      right={<StatusPill tone={tone} label={ok ? 'OK' : 'DENIED'} />}
    />
  );
}

const TITLE = { marginTop: 8, marginBottom: 0 };
