import { waitFor } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { HomeScreen } from '@/features/home/HomeScreen';
import { ExpensesScreen } from '@/features/money/expenses/ExpensesScreen';
import { compactIdr, formatIdr } from '@/lib/numbers/money';
import { formatCount, sumOf } from '@/lib/numbers/number';
import { setClock, sleepUntil } from '@/testing/clock';
import { press, texts } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { ProfitLossScreen } from './ProfitLossScreen';
import { ReportsScreen } from './ReportsScreen';

/**
 * Compares the figures on the pages with sums over the tables of the sample shop. The shop is in Papua, and the owner's phone is
 * in Jakarta.
 */

const HOUR = 3_600_000;
/** Hours ahead of UTC. */
const SHOP = 9;
const PHONE = 7;
const dayIn = (zone: number, instant = Date.now()) => new Date(instant + zone * HOUR).toISOString().slice(0, 10);
const table = (name: string) => testShop().store.live(name, 'shop_id', 1);

/** The sums of the last `days` days. The last day is the current day in `zone`. */
function ledger(days: number, zone: number) {
  const today = dayIn(zone);
  const first = dayIn(zone, Date.now() - (days - 1) * 24 * HOUR);
  const sold = table('sales').filter(({ status, created_at }) => {
    const day = dayIn(SHOP, Date.parse(created_at));
    return /^(PAID|ON-DELIVERY|DELIVERED)$/.test(status) && day >= first && day <= today;
  });
  const costs = (isMeant: (date: string) => boolean) =>
    sumOf(
      table('expense').filter(({ date }) => isMeant(date)),
      ({ amount }) => amount,
    );
  return {
    revenue: sumOf(sold, (sale) => sale.gross_total - sale.refunded_amount),
    orders: `${formatCount(sold.length, 'id')} pesanan`,
    expenses: costs((date) => date >= first && date <= today),
    expensesThisMonth: costs((date) => date.startsWith(today.slice(0, 7))),
  };
}

/** Adds more sales and expenses than fit on one page of a list. */
function busyHour(date: string) {
  const { id: _, created_at: __, ...sale } = table('sales').find(({ status }) => status === 'DELIVERED')!;
  for (let i = 1; i <= 25; i += 1) {
    testShop().store.add('sales', { ...sale, gross_total: 10_000 + i, refunded_amount: 0 });
    testShop().store.add('expense', { shop_id: 1, expense_name: `Es ${i}`, amount: 1000 + i, category: 'Other', date });
  }
}

const PERIODS = { 'Hari ini': 1, '7 hari': 7, '30 hari': 30, Tahun: 365 };
type ExpectedTexts = (truth: ReturnType<typeof ledger>) => string[];

test.each<[string, ReactElement, number, Record<string, number>, ExpectedTexts]>([
  ['/', <HomeScreen key="home" />, SHOP, PERIODS, ({ revenue, orders }) => [formatIdr(revenue), orders]],
  [
    '/reports',
    <ReportsScreen key="reports" />,
    SHOP,
    PERIODS,
    ({ revenue, orders }) => [`${compactIdr(revenue, 'id')} dari ${orders}`],
  ],
  [
    '/expenses',
    <ExpensesScreen key="expenses" />,
    PHONE,
    { Semua: 1 },
    ({ expensesThisMonth }) => [formatIdr(expensesThisMonth)],
  ],
  [
    '/profit-loss',
    <ProfitLossScreen key="profit" />,
    PHONE,
    PERIODS,
    ({ revenue, expenses }) => [formatIdr(revenue), formatIdr(-expenses)],
  ],
])(
  'the page %s shows the sums of the tables, even if the page stays open into the new year',
  async (path, page, zone, choices, expectedTexts) => {
    const newYear = Date.parse(`2027-01-01T00:00:00+0${zone}:00`);
    setClock(newYear - HOUR / 2);
    testShop().store.find('shops', 1)!.timezone = 'Asia/Jayapura';

    async function compare() {
      for (const [choice, days] of Object.entries(choices)) {
        await press(choice);
        const truth = expectedTexts(ledger(days, zone)).map((text) => expect.stringContaining(text.replace(/\s/g, ' ')));
        await waitFor(() => expect(texts()).toEqual(expect.arrayContaining(truth)));
      }
    }
    busyHour(dayIn(zone));
    await renderScreen(page, { path });
    await compare();

    const midnightPast = newYear + HOUR / 2;
    jest.setSystemTime(midnightPast);
    busyHour(dayIn(zone));
    await sleepUntil(midnightPast);
    await compare();
  },
);
