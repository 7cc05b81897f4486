import { expect } from '@playwright/test';
import { formatIdr } from '@/lib/numbers/money';
import { startServer } from '../sample-shop/server';
import { signIn } from './signIn';
import { button, field, press, seeHome } from './steps';
import { test } from './test';

test('a new cashier signs in by PIN, sells and gets her commission once, and the till is revoked', async ({
  page,
  browser,
  baseURL,
  shop,
}) => {
  test.slow();
  const tillServer = await startServer(shop, 0, process.env.KORVANTA_TILL);
  const till = await browser.newPage({ baseURL: tillServer.url });
  const ownerPress = (name: string | RegExp) => press(page, name);
  const tillPress = (name: string | RegExp) => press(till, name);
  async function enterPin() {
    for (const digit of '7391') await tillPress(digit);
  }

  await Promise.all([page.goto('/'), till.goto('/')]);
  await signIn(page);
  await expect(page.getByText('Pendapatan')).toBeVisible();
  await page.goto('/staffs');
  await ownerPress('Tambah staf');
  for (const [name, text] of Object.entries({
    Nama: 'Sinta',
    Username: 'sinta',
    Email: 'sinta@melati.test',
    'Kata sandi': 'rahasia-1',
  }))
    await field(page, name).fill(text);
  await ownerPress('Buat');
  await expect(page.getByText('Staf ditambahkan')).toBeVisible();

  await page.goto('/staff-pins');
  await ownerPress('Sinta');
  for (const name of ['PIN', 'Ulangi PIN']) await field(page, name).fill('7391');
  await ownerPress('Simpan');
  await ownerPress(/Kasir terdaftar/);
  await ownerPress('Tambah kasir');
  await field(page, 'Nama kasir').fill('Pintu samping');
  await ownerPress('Buat kode');
  const code = await page.getByText(/^[A-Z\d]{4}-[A-Z\d]{4}$/).innerText();

  const signInForm = till.locator('input:visible');
  for (const [i, text] of ['melati', 'sinta', 'rahasia-1'].entries()) await signInForm.nth(i).fill(text);
  await tillPress(/^(Masuk|Sign in)$/);
  await tillPress(/Pengaturan|Settings/);
  await tillPress(/^Staff? & PIN/);
  await till.getByLabel(/Kode pendaftaran|Enrolment code/).fill(code);
  await tillPress(/Daftarkan kasir ini|Enrol this till/);
  await tillPress(/^(Kunci|Lock)/);
  await tillPress(/Sinta/);
  await enterPin();
  await tillPress(/Penjualan baru|New sale/);
  await tillPress(/^(Tambah|Add).*Baterai AA/);
  await tillPress(/^(Lihat pesanan|View order)/);
  await tillPress(/^(Bayar|Pay|Charge) Rp/);
  await till
    .getByRole('dialog')
    .getByLabel(/ 20000$/)
    .click();
  await tillPress(/Konfirmasi & bayar|Confirm & pay/);
  await expect.poll(() => shop.store.rows('sales').at(-1)).toMatchObject({ status: 'PAID', sold_by_name: 'Sinta' });
  const sale = shop.store.rows('sales').at(-1)!;
  const earned = Math.round(sale.gross_total * 0.02);

  const hers = await browser.newPage({ baseURL });
  await hers.goto('/');
  await signIn(hers, { email: 'sinta@melati.test', password: 'rahasia-1' });
  await seeHome(hers);
  await hers.goto('/my-commission');
  await expect(hers.getByText(sale.sales_no)).toBeVisible();
  await expect(hers.getByText(formatIdr(earned)).first()).toBeVisible();
  await hers.close();

  await page.goto('/commission-report');
  await ownerPress('Tandai dibayar: Sinta');
  await page.getByText('7 hari s.d. kemarin').click();
  await expect(page.getByText(`Jumlah: ${formatIdr(0)}`)).toBeVisible();
  await expect(button(page, 'Catat dibayar')).toBeDisabled();

  // Move the commission to yesterday, because commission is paid only for past days.
  shop.store.where('commission-entries', 'sales_id', sale.id)[0].occurred_at = new Date(Date.now() - 86_400_000).toISOString();
  await page.reload();
  for (const outcome of [`Pembayaran ${formatIdr(earned)} tercatat`, 'Periode ini, atau sebagiannya, sudah dibayar']) {
    await ownerPress('Tandai dibayar: Sinta');
    await page.getByText('7 hari s.d. kemarin').click();
    await ownerPress('Catat dibayar');
    await expect(page.getByText(outcome)).toBeVisible();
  }

  await page.goto('/pos-devices');
  await expect(page.getByText(/^Sinta masuk sejak/)).toBeVisible();
  await ownerPress('Aksi lainnya: Pintu samping');
  await page.getByText('Cabut', { exact: true }).click();
  await expect(page.getByText('Cabut Pintu samping?')).toBeVisible();
  await ownerPress('Cabut');
  await expect(page.getByText(/^Kasir dicabut/)).toBeVisible();
  await till.reload();
  await expect(button(till, /^(Masuk|Sign in)$/)).toBeVisible();
  await expect(till.getByRole('tab', { name: 'PIN' })).toBeHidden();

  await till.close();
  await tillServer.close();
});
