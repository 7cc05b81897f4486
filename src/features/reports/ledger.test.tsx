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

const HOUR = 3_600_000;
/** Hours ahead of UTC. The shop is in Papua, and the owner's phone is in Jakarta. */
const SHOP_OFFSET = 9;
const PHONE_OFFSET = 7;
const dayIn = (offset: number, instant = Date.now()) => new Date(instant + offset * HOUR).toISOString().slice(0, 10);
const liveRows = (name: string) => testShop().store.live(name, 'shop_id', 1);

/** The sums of the last `days` days. The last day is the current day at this `offset` from UTC. */
function ledger(days: number, offset: number) {
  const today = dayIn(offset);
  const first = dayIn(offset, Date.now() - (days - 1) * 24 * HOUR);
  const sold = liveRows('sales').filter(({ status, created_at }) => {
    const day = dayIn(SHOP_OFFSET, Date.parse(created_at));
    return /^(PAID|ON-DELIVERY|DELIVERED)$/.test(status) && day >= first && day <= today;
  });
  const sumExpenses = (isInPeriod: (date: string) => boolean) =>
    sumOf(
      liveRows('expense').filter(({ date }) => isInPeriod(date)),
      ({ amount }) => amount,
    );
  return {
    revenue: sumOf(sold, (sale) => sale.gross_total - sale.refunded_amount),
    orders: `${formatCount(sold.length, 'id')} pesanan`,
    expenses: sumExpenses((date) => date >= first && date <= today),
    expensesThisMonth: sumExpenses((date) => date.startsWith(today.slice(0, 7))),
  };
}

/** Adds more sales and expenses than fit on one page of a list. */
function addManyRecords(date: string) {
  const { id: _, created_at: __, ...sale } = liveRows('sales').find(({ status }) => status === 'DELIVERED')!;
  for (let i = 1; i <= 25; i += 1) {
    testShop().store.add('sales', { ...sale, gross_total: 10_000 + i, refunded_amount: 0 });
    testShop().store.add('expense', { shop_id: 1, expense_name: `Es ${i}`, amount: 1000 + i, category: 'Other', date });
  }
}

const PERIODS = { 'Hari ini': 1, '7 hari': 7, '30 hari': 30, Tahun: 365 };
type ExpectedTexts = (sums: ReturnType<typeof ledger>) => string[];

test.each<[string, ReactElement, number, Record<string, number>, ExpectedTexts]>([
  ['/', <HomeScreen key="home" />, SHOP_OFFSET, PERIODS, ({ revenue, orders }) => [formatIdr(revenue), orders]],
  [
    '/reports',
    <ReportsScreen key="reports" />,
    SHOP_OFFSET,
    PERIODS,
    ({ revenue, orders }) => [`${compactIdr(revenue, 'id')} dari ${orders}`],
  ],
  [
    '/expenses',
    <ExpensesScreen key="expenses" />,
    PHONE_OFFSET,
    { Semua: 1 },
    ({ expensesThisMonth }) => [formatIdr(expensesThisMonth)],
  ],
  [
    '/profit-loss',
    <ProfitLossScreen key="profit" />,
    PHONE_OFFSET,
    PERIODS,
    ({ revenue, expenses }) => [formatIdr(revenue), formatIdr(-expenses)],
  ],
])(
  'the page %s shows the sums of the tables, even if the page stays open into the new year',
  async (path, page, offset, choices, expectedTexts) => {
    const newYear = Date.parse(`2027-01-01T00:00:00+0${offset}:00`);
    setClock(newYear - HOUR / 2);
    testShop().store.find('shops', 1)!.timezone = 'Asia/Jayapura';

    async function compare() {
      for (const [choice, days] of Object.entries(choices)) {
        await press(choice);
        const expected = expectedTexts(ledger(days, offset)).map((text) => expect.stringContaining(text.replace(/\s/g, ' ')));
        await waitFor(() => expect(texts()).toEqual(expect.arrayContaining(expected)));
      }
    }
    addManyRecords(dayIn(offset));
    await renderScreen(page, { path });
    await compare();

    const midnightPast = newYear + HOUR / 2;
    jest.setSystemTime(midnightPast);
    addManyRecords(dayIn(offset));
    await sleepUntil(midnightPast);
    await compare();
  },
);
