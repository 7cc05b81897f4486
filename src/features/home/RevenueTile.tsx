/*
 * Turns the report overview into one accent tile with the revenue, the number of orders and the
 * latest daily change. A placeholder covers the first load, and a response without data becomes a
 * tile that retries when pressed. The figures are read only after both cases have returned.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { figureOf, type ReportOverview } from '@/features/reports/overviewApi';
import { useUi } from '@/kit/KitProvider';
import { rowsOf } from '@/lib/net/responseBody';
import { formatIdr } from '@/lib/numbers/money';
import { formatCount } from '@/lib/numbers/number';
import { percentText } from '@/lib/numbers/quantity';
import { BentoTile } from '@/ui/bento/BentoTile';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { lastChange } from './homeFigures';
import { UNKNOWN } from './missing';
import '@/texts/home/home';

/**
 * Shared by the placeholder and the tile's minimum height, so the layout does not jump when the
 * data arrives.
 */
export const REVENUE_HEIGHT = 156;
const style = { minHeight: REVENUE_HEIGHT, justifyContent: 'space-between' } as const;

/** The revenue of the period, and how the last day compares with the day before. */
export function RevenueTile({ overview }: { overview: UseQueryResult<ReportOverview> }) {
  const t = useT();
  const { radius } = useUi();
  const locale = useLocale();
  // This return must stay below the hooks, because React needs the same hooks in the same order on
  // every render.
  if (overview.isLoading) return <Skeleton height={REVENUE_HEIGHT} radius={radius.card} />;

  const tileProps = { tone: 'accent', label: t('home.revenue'), style } as const;
  if (!overview.data)
    return <BentoTile {...tileProps} value={UNKNOWN} caption={t('home.notLoaded')} onPress={() => overview.refetch()} />;

  const { kpis, charts } = overview.data;
  const orders = `${formatCount(figureOf(kpis?.total_orders), locale)} ${t('home.orders')}`;
  // Undefined means that the days cannot be compared, and the caption then shows only the orders.
  // A change of 0 is a real result and is shown with the upward arrow.
  const change = lastChange(rowsOf(charts?.sales_trend));
  // The arrow carries the sign and the caption prints the absolute value: 200 followed by 150
  // gives -25, shown as ▼ with 25 percent.
  const arrow = (change ?? 0) < 0 ? '▼' : '▲';
  return (
    <FadeInContent>
      <BentoTile
        {...tileProps}
        value={formatIdr(figureOf(kpis?.gross_revenue ?? kpis?.today_revenue))}
        caption={
          change === undefined ? orders : `${orders} · ${arrow} ${percentText(Math.abs(change), locale, 1)} ${t('home.change')}`
        }
      />
    </FadeInContent>
  );
}
