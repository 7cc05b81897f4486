/*
 * Reports how long the kitchen took for its tickets in a period, for one station or for all.
 * `ReportContent` owns the period and the station, which are the inputs of the report query.
 * `Loaded` passes the finished report to `Figures`, which shows totals, stations, slow products
 * and late tickets, and offers the station figures as CSV.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { isOn } from '@/lib/net/flags';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { Loaded } from '@/ui/crud/Loaded';
import { EmptyState } from '@/ui/crud/StateBlocks';
import { useShareCsv } from '@/ui/crud/useShareCsv';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { type Period, PeriodPicker, periodOf } from '@/ui/PeriodPicker';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { StatTile, statGrid } from '@/ui/tiles/StatTile';
import '@/texts/operations/kitchen';
import '@/texts/periods';
import { type PrepTimeReport, useKitchenStationsQuery, usePrepTimeReportQuery } from './api';
import { KitchenGate } from './KitchenGate';
import { formatPrepDuration, lateFigure, prepTimesCsv, slowest } from './prepTime';

/**
 * The content is a component of its own, so that its hooks and queries run only once the gate
 * renders its children.
 */
export const KitchenReportScreen = () => (
  <KitchenGate>
    <ReportContent />
  </KitchenGate>
);

function ReportContent() {
  const t = useT();
  const locale = useLocale();
  // The function form computes the period only on the first render. Later renders keep the user's
  // choice.
  const [period, setPeriod] = useState(() => periodOf('last30'));
  // Null stands for all stations and goes to the query as it is.
  const [stationId, setStationId] = useState<number | null>(null);
  const stationsQuery = useKitchenStationsQuery();
  // The station field is hidden only if the loaded list has fewer than two stations, because there
  // is then nothing to choose: one station hides it, two show it. Without loaded data it stays
  // visible, so that `optionsQuery` can give the field the state of the request.
  const stations = stationsQuery.data ?? [];
  // Both choices are arguments of the query, so the report follows a change without a separate
  // button. Pulling to refresh reloads only this query, not the stations.
  const query = usePrepTimeReportQuery(period, stationId);
  // Uses the label from the route table, and the English text only if the table has no entry.
  const title = getRouteText('/kitchen-report', locale)?.label ?? 'Kitchen Report';

  // A report with 0 tickets gets an empty state in place of `Figures`, so neither averages without
  // a basis nor the export button appear.
  return (
    <DashboardFrame refreshing={query.isRefetching} onRefresh={query.refetch}>
      <SectionCard title={title} subtitle={t('kitchen.report.subtitle')}>
        <PeriodPicker value={period} onChange={setPeriod} />
        {(!stationsQuery.data || stations.length > 1) && (
          <CrudSelectField
            label={t('kitchen.report.station')}
            options={stations.map(({ id, name }) => ({ value: id, label: name }))}
            optionsQuery={stationsQuery}
            value={stationId}
            onChange={setStationId}
            placeholder={t('kitchen.report.allStations')}
            allowClear
            clearLabel={t('kitchen.report.allStations')}
          />
        )}
      </SectionCard>
      <Loaded query={query} errorTitle={t('kitchen.report.loadFailed')} stats={4} rows={4}>
        {(report) =>
          num(report.overall.tickets) === 0 ? (
            <SectionCard title={title}>
              <EmptyState
                icon="clock"
                title={t('kitchen.report.emptyTitle')}
                description={t('kitchen.report.emptyDescription')}
              />
            </SectionCard>
          ) : (
            <Figures report={report} period={period} />
          )
        }
      </Loaded>
    </DashboardFrame>
  );
}

/**
 * `late` is the list of late tickets, while `overall.late_tickets` is their number. One late
 * ticket is enough to turn the tile to the danger colour, whatever the total; only 0 gives the
 * success colour. Station rows follow the same rule, and product rows have no late mark.
 */
function Figures({ report: { overall, stations, products, late }, period }: { report: PrepTimeReport; period: Period }) {
  const t = useT();
  const locale = useLocale();
  const { color } = useUi();
  // The export receives only the stations of the loaded report and the period. Products and late
  // tickets are not passed to it, and the button is disabled if there are no stations to write.
  const csv = useShareCsv(t('kitchen.report.exportFailed'));
  // The list of late tickets stops after the first 20 in the order of the report, so it can be
  // shorter than the figure in the tile: with 35 late tickets, 15 are not listed. Missing receipt
  // numbers, stations and targets appear as a dash.
  return (
    <>
      <View style={statGrid}>
        <StatTile label={t('kitchen.report.tickets')} value={overall.tickets} />
        <StatTile label={t('kitchen.report.avgTotal')} value={formatPrepDuration(overall.avg_total_seconds)} />
        <StatTile label={t('kitchen.report.p90')} value={formatPrepDuration(overall.p90_total_seconds)} />
        <StatTile
          label={t('kitchen.report.late')}
          value={lateFigure(overall, locale)}
          color={overall.late_tickets > 0 ? color.danger : color.success}
        />
      </View>
      <SectionCard title={t('kitchen.report.byStation')} subtitle={t('kitchen.report.byStationHelp')}>
        {stations.map((station) => (
          <TimeRow
            key={station.station_id}
            name={station.name}
            seconds={station.avg_total_seconds}
            late={station.late_tickets > 0}
            line={t('kitchen.report.stationLine', {
              tickets: num(station.tickets),
              wait: formatPrepDuration(station.avg_wait_seconds),
              prep: formatPrepDuration(station.avg_prep_seconds),
              p90: formatPrepDuration(station.p90_total_seconds),
              late: num(station.late_tickets),
            })}
          />
        ))}
      </SectionCard>
      <SectionCard title={t('kitchen.report.slowest')} subtitle={t('kitchen.report.slowestHelp')}>
        {slowest(products).map((product) => (
          <TimeRow
            key={product.product_id}
            name={product.name}
            seconds={product.avg_total_seconds}
            line={t('kitchen.report.productLine', {
              qty: num(product.qty_done),
              wait: formatPrepDuration(product.avg_wait_seconds),
              prep: formatPrepDuration(product.avg_prep_seconds),
            })}
          />
        ))}
      </SectionCard>
      <SectionCard title={t('kitchen.report.lateTickets')}>
        {late.length === 0 && <Txt v="small">{t('kitchen.report.noLate')}</Txt>}
        {late.slice(0, 20).map(({ ticket_id, sales_no, station_name, minutes, target_minutes, still_open }) => (
          <Txt key={ticket_id} v="small" color={color.text}>
            {joinWithDots(
              t('kitchen.report.lateLine', {
                no: sales_no ?? '-',
                station: station_name ?? '-',
                minutes,
                target: target_minutes ?? '-',
              }),
              isOn(still_open) && t('kitchen.report.stillOpen'),
            )}
          </Txt>
        ))}
      </SectionCard>
      <Button
        variant="surface"
        icon="download"
        label={t('stockAdj.exportCsv')}
        disabled={stations.length === 0}
        loading={csv.busy}
        onPress={() => csv.share(prepTimesCsv(stations, period))}
      />
    </>
  );
}

/**
 * Shared by stations and products. Products leave `late` out, so their time keeps the default text
 * colour. `seconds` may be null and goes to `formatPrepDuration` unchanged.
 */
function TimeRow({ name, seconds, late, line }: { name: string; seconds?: number | null; late?: boolean; line: string }) {
  const { color, tabular } = useUi();
  return (
    <View>
      <View style={styles.head}>
        <Txt v="bodyBold" numberOfLines={1} style={styles.name}>
          {name}
        </Txt>
        <Txt v="bodyBold" color={late ? color.danger : undefined} style={tabular}>
          {formatPrepDuration(seconds)}
        </Txt>
      </View>
      <Txt v="small">{line}</Txt>
    </View>
  );
}

/**
 * `flex: 1` gives the name the width that the time leaves over. Together with the limit of one
 * line, it shortens a long name instead of pushing the time out of the row.
 */
const styles = StyleSheet.create({ head: { flexDirection: 'row', gap: 10 }, name: { flex: 1 } });
