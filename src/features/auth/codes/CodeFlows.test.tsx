/*
 * Plays both code flows through their screens against a test shop, from the request for a mail to
 * the changed row of the user. The helpers read and fill the boxes by their labels and take the
 * right code from the mail itself. Several tests count requests or move the timers by hand, so the
 * order of their steps matters.
 */
import { act, fireEvent, screen } from 'expo-router/testing-library';
import { intercept, loseResponse } from '@/testing/intercept';
import { press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { ForgotPasswordScreen } from './ForgotPasswordScreen';
import { ResendVerificationScreen } from './ResendVerificationScreen';

const box = (n: number) => screen.getByLabelText(`Digit ${n} dari 6`);
/**
 * Puts the whole text into the first box, as a paste does; the component spreads the digits over
 * the boxes.
 */
const fillIn = (code: string) => fireEvent.changeText(box(1), code);
const typedCode = () => [1, 2, 3, 4, 5, 6].map((n) => box(n).props.value).join('');
const userOf = (email: string) =>
  testShop()
    .store.rows('users')
    .find((row) => row.email === email);
/**
 * A newer mail takes the first place in the list, so after a resend this reads the new code.
 */
const mailedCode = () => String(testShop().mails[0].text.match(/\d{6}/));
/**
 * Differs from the mailed code in every case: if that is 111111, this gives 222222.
 */
const wrongCode = () => (mailedCode() === '111111' ? '222222' : '111111');

async function requestCode(email: string, button: string) {
  await type('Email', email);
  await press(button);
  await screen.findByLabelText('Digit 1 dari 6');
}

describe('verifying an e-mail address', () => {
  const owner = 'owner@melati.test';
  const wrongCodeText = 'Kode salah. Periksa lagi kode di email terbaru dari kami.';

  beforeEach(async () => {
    // Changes the stored row itself, before the screen asks for a code, so that there is an
    // address left to verify.
    Object.assign(userOf(owner)!, { email_verified: false });
    await renderScreen(<ResendVerificationScreen />, { as: null, path: '/resend-verification' });
    await requestCode(owner, 'Kirim ulang kode');
  });

  test('a complete code is sent at once and only once, and after a wrong code, another can be typed', async () => {
    // The spy starts after the code was requested, so the counts below cover the verification
    // requests alone.
    const fetchSpy = jest.spyOn(globalThis, 'fetch');
    fillIn(wrongCode());
    expect(await screen.findByText(wrongCodeText)).toBeTruthy();
    expect(typedCode()).toBe('');
    expect(fetchSpy).toHaveBeenCalledTimes(1);

    // Five digits clear the error but send nothing. The sixth one sends the second request.
    fillIn(mailedCode().slice(0, 5));
    expect(screen.queryByText(wrongCodeText)).toBeNull();
    fireEvent.changeText(box(6), mailedCode()[5]);
    expect(await screen.findByText('Email terverifikasi')).toBeTruthy();
    expect(userOf(owner)?.email_verified).toBe(true);
    expect(fetchSpy).toHaveBeenCalledTimes(2);
  });

  test('backspace deletes one digit, whether the keyboard reports it before or after the change', () => {
    const backspace = (n: number) => fireEvent(box(n), 'keyPress', { nativeEvent: { key: 'Backspace' } });
    fillIn('1234');
    // Here the text changes first. The key event that follows finds box 4 empty and must not
    // delete the 3 as well.
    fireEvent.changeText(box(4), '');
    backspace(4);
    expect(typedCode()).toBe('123');
    // Lets the timer reset the flag, so the next backspace counts as a new one and deletes the 3.
    act(() => jest.advanceTimersByTime(1));
    backspace(4);
    expect(typedCode()).toBe('12');
    // Here the key event comes first: it deletes the 2 from the empty box 3, and the empty text
    // reported afterwards for box 2 must leave the 1 alone.
    backspace(3);
    fireEvent.changeText(box(2), '');
    expect(typedCode()).toBe('1');
  });
});

test('the e-mail can be sent again after a minute, and the boxes are then empty', async () => {
  await renderScreen(<ForgotPasswordScreen />, { as: null, path: '/forgot-password' });
  await requestCode('owner@kenanga.test', 'Kirim kode reset');
  const [first] = testShop().mails;
  expect(screen.getByRole('button', { name: /Kirim ulang kode dalam/ })).toBeDisabled();
  // Sets the clock back by an hour. The wait must still end after 60 seconds of timer time.
  jest.setSystemTime(Date.now() - 3_600_000);
  act(() => jest.advanceTimersByTime(60_000));

  // Leaves an unfinished code in the boxes, so that the check below proves that the resend empties
  // them.
  fillIn('12');
  await press('Kirim ulang kode');
  expect(await screen.findByText('Kode baru sudah dikirim. Kode lama tidak berlaku lagi.')).toBeTruthy();
  expect(typedCode()).toBe('');
  expect(screen.getByRole('button', { name: /Kirim ulang kode dalam/ })).toBeDisabled();
  expect(testShop().mails[0]).not.toBe(first);
});

test('after a lost response, the page says that the new password may be saved, not that the code is wrong', async () => {
  await renderScreen(<ForgotPasswordScreen />, { as: null, path: '/forgot-password' });
  await requestCode('owner@kenanga.test', 'Kirim kode reset');
  fillIn(mailedCode());
  await type('Kata sandi baru', 'mawar1');
  await type('Ulangi kata sandi', 'mawar1');
  const restore = intercept(/reset-password-code/, loseResponse);
  await press('Simpan kata sandi');
  await screen.findByText(/mungkin sudah tersimpan/);
  // The second request gets its response, yet the message must stay the same, because the first
  // request may already have used up the code.
  restore();
  await press('Simpan kata sandi');
  await screen.findByText(/mungkin sudah tersimpan/);
  expect(screen.getByRole('button', { name: 'Masuk sekarang' })).toBeTruthy();
});

test('a wrong code is reported only after the user has typed the new password, which is then saved with the right code', async () => {
  await renderScreen(<ForgotPasswordScreen />, { as: null, path: '/forgot-password' });
  await requestCode('owner@anggrek.test', 'Kirim kode reset');
  // A complete code opens the password step without being checked.
  fillIn(wrongCode());
  // Five characters are one too few, and the two entries differ, so both messages must appear
  // together.
  await type('Kata sandi baru', 'mawar');
  await type('Ulangi kata sandi', 'mawar1');
  await press('Simpan kata sandi');
  expect(screen.getByText('Kata sandi minimal 6 karakter')).toBeTruthy();
  expect(screen.getByText('Kata sandi tidak sama')).toBeTruthy();

  await type('Kata sandi baru', 'mawar1');
  await press('Simpan kata sandi');
  expect(await screen.findByText('Kode salah. Periksa lagi kode di email terbaru dari kami.')).toBeTruthy();
  fillIn(mailedCode());
  // The password typed before the refusal must survive the return to the code step.
  expect(screen.getByLabelText('Kata sandi baru').props.value).toBe('mawar1');
  await press('Simpan kata sandi');
  expect(await screen.findByText('Kata sandi diperbarui')).toBeTruthy();
  expect(userOf('owner@anggrek.test')?.password).toBe('mawar1');
});
