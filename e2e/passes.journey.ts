import { expect, type Page } from '@playwright/test';
import { addDays, formatDay, shopToday } from '../src/lib/time/dates';
import { signIn } from './signIn';
import { press, see } from './steps';
import { test } from './test';

const PLAN = 'Facial Dasar';
const MEMBER = 'Joko Susilo';

const choose = (page: Page, text: string) => page.getByText(text, { exact: true }).filter({ visible: true }).last().click();
const fill = (page: Page, name: string, text: string) => page.getByRole('textbox', { name }).last().fill(text);

/** Enters the reason that a sheet asks for, and submits the sheet. */
async function confirm(page: Page, button: string, done: string | RegExp) {
  await fill(page, 'Alasan', 'Atas permintaan');
  await press(page, button);
  await see(page, done);
}

test('dashboard and till show the same days and credits of a pass, from its start to its end', async ({ page }) => {
  test.setTimeout(300_000);
  page.setDefaultTimeout(15_000);
  const lastDay = (days: number) => formatDay(addDays(shopToday('Asia/Jakarta'), days - 1), 'id');

  /** Expects the same pass in the till and in the dashboard. Leaves the pass open in the dashboard. */
  async function bothTell(status: string, credits: number, days: number) {
    await page.goto('/pos');
    await press(page, 'Pelanggan');
    await page.getByRole('textbox').filter({ visible: true }).first().fill(MEMBER);
    await choose(page, MEMBER);
    const left = status === 'Dibatalkan' ? '' : ` · sisa ${days} hari`;
    await see(page, new RegExp(`Berlaku sampai [^·]+${left} · ${credits}/8 kredit`));
    await see(page, new RegExp(`^${status}$`));

    await page.goto('/passes');
    await choose(page, status);
    await press(page, MEMBER);
    await see(page, /^Riwayat$/);
    await see(page, `Berlaku sampai ${lastDay(days)}${left && ` · ${days} hari lagi`}`);
    await see(page, `Sisa ${credits} dari 8 kredit`);
  }

  await page.goto('/');
  await signIn(page, { email: 'owner@anggrek.test' });
  await page.getByRole('tab', { name: 'Produk' }).click();
  await page.getByRole('textbox').filter({ visible: true }).first().fill(PLAN);
  await choose(page, PLAN);
  await choose(page, 'Periode + kredit');
  await choose(page, 'Minggu');
  await fill(page, 'Masa berlaku', '4');
  await fill(page, 'Jumlah kredit', '8');
  await fill(page, 'Total maks. (hari)', '10');
  await press(page, 'Simpan');
  await see(page, 'Tersimpan');

  await page.goto('/passes');
  await press(page, 'Beri gratis');
  await page.getByPlaceholder('Cari nama pelanggan').fill(MEMBER);
  await press(page, MEMBER);
  await choose(page, PLAN);
  await confirm(page, 'Berikan', 'Sudah diberikan');

  await page.goto('/pos');
  await page.getByRole('tab', { name: 'Lainnya' }).click();
  await choose(page, 'Check-in');
  await fill(page, 'Nomor telepon', '200108');
  await press(page, 'Cari');
  await press(page, MEMBER);
  await see(page, 'Berhasil check-in. 1 kredit terpakai.');
  await bothTell('Aktif', 7, 28);

  await page.goto('/checkins');
  await press(page, `Aksi lainnya: ${MEMBER}`);
  await press(page, 'Batalkan check-in');
  await confirm(page, 'Batalkan check-in', 'Check-in dibatalkan');
  await bothTell('Aktif', 8, 28);

  await press(page, 'Bekukan');
  await fill(page, 'Lama beku', '7');
  await confirm(page, 'Bekukan', 'Pembekuan tersimpan');
  await bothTell('Dibekukan', 8, 35);

  await press(page, 'Aktifkan lagi');
  await confirm(page, 'Aktifkan lagi', 'Pembekuan diakhiri');
  await press(page, 'Buat tagihan perpanjangan');
  await see(page, `Periode baru mulai ${lastDay(29)}`);
  await bothTell('Aktif', 8, 28);

  await press(page, 'Batalkan paket');
  await confirm(page, 'Batalkan paket', /^Paket dibatalkan/);
  await bothTell('Dibatalkan', 8, 28);
  await expect(page.getByText('Tagihan terbuka')).toBeHidden();
});
