/*
 * Tests the sign-up from the form to the e-mail code, with a sample shop that stores the new shops
 * and the mails. The set-up waits for the presets, after which the tests fill the form through its
 * labels and press the button. For answers that the sample shop does not give by itself, the
 * response to the sign-up is changed on its way back.
 */
import { fireEvent, screen, waitFor } from 'expo-router/testing-library';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { RegisterScreen } from './RegisterScreen';

/**
 * The keys are the visible Indonesian labels, and `type` uses them to find the fields.
 */
const FILLED = {
  'Nama toko': 'Gym Flamboyan',
  'Username toko': 'flamboyan',
  Email: 'owner@flamboyan.test',
  'Kata sandi': 'rahasia',
  'Ulangi kata sandi': 'rahasia',
};

const type = (values: Partial<typeof FILLED>) => {
  for (const [label, text] of Object.entries(values)) fireEvent.changeText(screen.getByLabelText(label), text);
};
const submit = () => fireEvent.press(screen.getByRole('button', { name: 'Daftar sekarang' }));
/**
 * Matches the start only, because the card's label goes on after the title with the modules it
 * includes.
 */
const gym = () => screen.getByRole('radio', { name: /^Gym/ });

/**
 * The request still reaches the sample shop, and only the answer to "/register" is replaced. What
 * the shop stored is therefore real, even when the screen is told something else.
 */
function changeRegisterResponse(change: (response: Response) => Promise<Response> | Response) {
  const originalFetch = globalThis.fetch;
  globalThis.fetch = async (input, init) => {
    const response = await originalFetch(input, init);
    return String(input).endsWith('/register') ? change(response) : response;
  };
}

beforeEach(async () => {
  await renderScreen(<RegisterScreen />, { as: null, path: '/register' });
  // Until the presets have loaded there is a skeleton and no gym card to press.
  await screen.findByText('Gym & studio');
});

test('the form shows all errors at once, and creates no shop', () => {
  const shops = testShop().store.rows('shops').length;
  // The username breaks the rule twice, with a capital and a hyphen, and the repeated password
  // differs only in the case of its last letter. No business is chosen either.
  type({ ...FILLED, 'Username toko': 'Flamboyan-1', 'Ulangi kata sandi': 'rahasiA' });
  submit();
  // The text is expected twice: at the picker and again at the button.
  expect(screen.getAllByText('Pilih jenis usaha dulu.')).toHaveLength(2);
  expect(screen.getByText('Only lowercase letters, numbers, and underscores')).toBeTruthy();
  expect(screen.getByText('Passwords do not match')).toBeTruthy();
  // "fl" has only allowed characters, so the error must change from the one about characters to
  // the one about length, without another submit.
  type({ 'Username toko': 'fl' });
  expect(screen.getByText('Username must be at least 3 characters')).toBeTruthy();
  expect(testShop().store.rows('shops')).toHaveLength(shops);
});

test('after the sign-up, the owner sees which parts of the preset were not applied, and can change the e-mail address', async () => {
  changeRegisterResponse(async (response) => {
    const preset = { warning: 'SHOP_TYPE_OVERRIDES_PRESET', modules_skipped: [{ key: 'checkin', reason: 'MODULE_UNAVAILABLE' }] };
    // The real body is kept and only `preset` is replaced, as it is spread first.
    return new Response(JSON.stringify({ ...(await response.json()), preset }));
  });
  fireEvent.press(gym());
  type(FILLED);
  submit();
  expect(await screen.findByText('Kami kirim kode 6 digit ke owner@flamboyan.test.')).toBeTruthy();
  expect(screen.getByText(/bawaan paket usaha\. Check-in belum aktif: fitur ini belum tersedia\.$/)).toBeTruthy();
  expect(testShop().store.rows('shops').at(-1)).toMatchObject({ shop_username: 'flamboyan', shop_type: 'BOOKING' });

  // Going back from the code must bring back both the text and the chosen card.
  fireEvent.press(screen.getByText('Pakai email lain'));
  expect(screen.getByLabelText('Nama toko').props.value).toBe('Gym Flamboyan');
  expect(gym()).toBeChecked();
  type({ Email: 'lain@flamboyan.test' });
  submit();
  // The mail to the new address must become the first in the list, where the one to the old
  // address was.
  await waitFor(() => expect(testShop().mails[0].to).toBe('lain@flamboyan.test'));
});

test('a refusal is shown and keeps the typed text, and a preset that no longer exists must be chosen again', async () => {
  fireEvent.press(gym());
  // This username already belongs to a shop in the sample data.
  type({ ...FILLED, 'Username toko': 'melati' });
  submit();
  expect(await screen.findByText('Username toko ini sudah dipakai')).toBeTruthy();
  expect(screen.getByLabelText('Username toko').props.value).toBe('melati');

  changeRegisterResponse(() => new Response('{"status":false,"code":"PRESET_UNKNOWN"}', { status: 422 }));
  submit();
  expect(await screen.findByText('Pilihan usaha ini sudah tidak ada. Pilih yang lain.')).toBeTruthy();
  // The refused choice is cleared, so the user cannot send it again by mistake.
  await waitFor(() => expect(gym()).not.toBeChecked());
});
