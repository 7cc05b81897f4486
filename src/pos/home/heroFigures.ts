import { num } from '@/lib/numbers/number';
import { addDays, shopToday } from '@/lib/time/dates';

type Amount = number | string | null;

/** The fields of the overview report that the home tab uses. */
export type PosOverviewReport = {
  kpis?: { today_revenue?: Amount; today_orders?: Amount; low_stock_products?: Amount };
  charts?: {
    sales_trend?: { date: string; gross_revenue: Amount }[];
    sales_by_hour_today?: { hour: Amount; total_orders: Amount }[];
  };
};

export type HeroFigures = {
  todayRevenue: number;
  todayOrders: number;
  averageToday?: number;
  lowStock?: number;
  /** The change of the revenue against yesterday, in whole percent. */
  change?: number;
  /** The number of orders in each hour. Empty if there are fewer than two hours, because one point makes no line. */
  series: number[];
};

const listOf = <Row>(value?: Row[]): Row[] => (Array.isArray(value) ? value : []);

/** The days of the report are in the shop's time zone. If `timeZone` is missing, uses the device's time zone. */
export function changeVsYesterday(overview: PosOverviewReport, now = Date.now(), timeZone?: string): number | undefined {
  const yesterday = addDays(shopToday(timeZone, now), -1);
  const yesterdaysSales = listOf(overview.charts?.sales_trend).find(({ date }) => String(date).startsWith(yesterday));
  const yesterdaysRevenue = num(yesterdaysSales?.gross_revenue);
  if (yesterdaysRevenue <= 0) return undefined;
  return Math.round(((num(overview.kpis?.today_revenue) - yesterdaysRevenue) * 100) / yesterdaysRevenue);
}

export function hourlySeries({ charts }: PosOverviewReport): number[] {
  const hours = listOf(charts?.sales_by_hour_today).map(({ hour, total_orders }) => [num(hour), num(total_orders)]);
  return hours.length < 2 ? [] : hours.sort(([a], [b]) => a - b).map(([, orders]) => orders);
}

export function heroFigures(overview?: PosOverviewReport, now = Date.now(), timeZone?: string): HeroFigures | undefined {
  const { kpis } = overview ?? {};
  if (!overview || !kpis) return undefined;
  const [todayRevenue, todayOrders] = [num(kpis.today_revenue), num(kpis.today_orders)];
  return {
    todayRevenue,
    todayOrders,
    averageToday: todayOrders > 0 ? Math.round(todayRevenue / todayOrders) : undefined,
    lowStock: kpis.low_stock_products == null ? undefined : num(kpis.low_stock_products),
    change: changeVsYesterday(overview, now, timeZone),
    series: hourlySeries(overview),
  };
}

/** Returns the SVG path of a line through the values, such as "M0.0 36.0 L104.0 4.0". */
export function sparkPath(values: number[], width: number, height: number, pad = 4): string {
  if (values.length < 2) return '';
  const maxValue = Math.max(1, ...values);
  const points = values.map((value, i) => {
    const x = (i * width) / (values.length - 1);
    const y = pad + (height - 2 * pad) * (1 - value / maxValue);
    return `${x.toFixed(1)} ${y.toFixed(1)}`;
  });
  return `M${points.join(' L')}`;
}
