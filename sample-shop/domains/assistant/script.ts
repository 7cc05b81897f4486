/*
 * Chooses the assistant's answers by matching words in the question, and holds the tools that read
 * or change the shop's data. `planFor` returns either finished text or the name and arguments of a
 * tool in `TOOLS`. The chat code looks up that tool, asks for approval if `writes` is set, and
 * calls `run`, whose text becomes the answer. The answers are Markdown, with fenced `options` and
 * `upload` blocks for suggested replies and pictures.
 */
import { formatIdr, unbroken } from '@/lib/numbers/money';
import { sumOf } from '@/lib/numbers/number';
import { addDays, shopToday } from '@/lib/time/dates';
import { isSold } from '../../books/saleRecords';
import { stockAlerts } from '../../books/stockLevels';
import type { Row, Store } from '../../store';
import { linesKept, moneyOf, ordersIn, totalsBy } from '../reports/figures';

/** Replaces the AI model of the assistant, but recognises only a few words. */

export const DISCLAIMER = '_Jawaban berskrip dari toko contoh, tanpa model AI. Scripted: no model is behind it._';

export type ToolCall = { id: string; name: string; args: Record<string, unknown> };
type Tool = { label: string; writes?: true; run: (store: Store, shopRow: Row, call: ToolCall) => string };

const rupiah = (amount: number) => unbroken(formatIdr(amount));
const table = (head: string[], rows: unknown[][]) =>
  [head, head.map(() => '---'), ...rows].map((cells) => `| ${cells.join(' | ')} |`).join('\n');
/**
 * Puts each choice on its own line in the fenced block, so a choice must not contain a line break.
 */
const options = (...choices: string[]) => `\`\`\`options\n${choices.join('\n')}\n\`\`\``;

function lastWeek(store: Store, shopRow: Row) {
  const to = shopToday(shopRow.timezone);
  // Going back six days gives seven dates including today: on the 10th, the range is from the 4th
  // to the 10th. Today follows the time zone of the shop.
  return ordersIn(store, shopRow, { from: addDays(to, -6), to }).filter(isSold);
}

export const TOOLS: Record<string, Tool> = {
  sales_summary: {
    label: 'Ringkasan penjualan',
    run(store, shopRow) {
      const orders = lastWeek(store, shopRow);
      const revenue = sumOf(orders, (sale) => moneyOf(sale).collected);
      const summary = `Dalam 7 hari terakhir ada **${orders.length} pesanan** lunas, dengan omzet **${rupiah(revenue)}**.`;
      return `${summary}\n\n${options('Produk terlaris', 'Stok menipis')}`;
    },
  },
  top_products: {
    label: 'Produk terlaris',
    run(store, shopRow) {
      const sold = totalsBy(
        linesKept(store, lastWeek(store, shopRow)),
        (line) => line.product_id,
        ({ qty }) => ({ qty }),
      );
      const best = sold.sort(([, a], [, b]) => b.qty - a.qty).slice(0, 5);
      // The totals carry only product ids, so the names are looked up here. Lines whose product
      // cannot be found appear as "Lainnya".
      const rows = best.map(([id, { qty }]) => [store.find('products', id)?.product_name ?? 'Lainnya', qty]);
      return rows.length
        ? `### Terlaris 7 hari terakhir\n\n${table(['Produk', 'Terjual'], rows)}`
        : 'Belum ada yang terjual minggu ini.';
    },
  },
  get_stock: {
    label: 'Cek stok',
    run(store, shopRow) {
      const rows = stockAlerts(store, shopRow).map(({ name, variant_name, stock }) => [`${name} ${variant_name ?? ''}`, stock]);
      return rows.length
        ? `Ini perlu segera diisi lagi:\n\n${table(['Produk', 'Sisa'], rows.slice(0, 6))}`
        : 'Tidak ada stok yang menipis.';
    },
  },
  create_expense: {
    label: 'Catat pengeluaran',
    writes: true,
    // Adds the expense without asking. The approval is checked in `callTool`, which relies on
    // `writes` above.
    run(store, shopRow, { args }) {
      const expense = { expense_name: args.expense_name, amount: Number(args.amount), category: 'Other', notes: null };
      store.add('expense', { ...expense, shop_id: shopRow.id, date: shopToday(shopRow.timezone) });
      return `Pengeluaran **${expense.expense_name}** sebesar ${rupiah(expense.amount)} sudah dicatat.`;
    },
  },
};

const CAMPAIGNS = `### Tiga ide promo

1. **Gajian hemat**: kupon 10% tiap tanggal 25 sampai 28.
2. **Paket berdua**: gabungkan produk terlaris dengan yang kurang laku.
3. **Ajak teman**: poin tambahan untuk tiap pelanggan baru yang diajak.`;

/**
 * `planFor` must recognise each of these choices. If a pattern there changes, a choice could lead
 * back to this help text.
 */
const HELP = `Saya hanya mengenal beberapa permintaan. Coba salah satunya:

${options('Ringkas penjualan', 'Produk terlaris', 'Stok menipis', 'Catat biaya parkir 15.000', 'Tambah gambar produk')}`;

export function planFor(question: string): Omit<ToolCall, 'id'> | string {
  // "Catat biaya parkir 15.000" gives the name "biaya parkir" and the amount 15000, because the
  // dot is removed as a thousands separator. An "rp" before the amount is left out of the name.
  const expense = /^(?:catat|record)\s+(.+?)\s+(?:rp\s?)?(\d[\d.,]*)$/i.exec(question.trim());
  if (expense)
    return { name: 'create_expense', args: { expense_name: expense[1], amount: Number(expense[2].replace(/\D/g, '')) } };
  if (question.startsWith('[[')) return 'Pesan tentang gambar sudah sampai. Asisten sungguhan akan memakainya untuk produk baru.';
  if (/gambar|foto|image|photo/i.test(question)) return 'Gambar mana yang mau dipakai?\n\n```upload\n```';
  // The order of the tests matters, because the first match wins. "Stok produk terlaris" contains
  // words for two tools, and gets the best sellers and not the stock.
  if (/terlaris|best|top/i.test(question)) return { name: 'top_products', args: {} };
  if (/stok|stock/i.test(question)) return { name: 'get_stock', args: {} };
  if (/penjualan|omzet|sales/i.test(question)) return { name: 'sales_summary', args: {} };
  return /promo|campaign/i.test(question) ? CAMPAIGNS : HELP;
}
