import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'twoFactor.login.title': { id: 'Verifikasi dua langkah', en: 'Two-step verification' },
  'twoFactor.login.help': {
    id: 'Masukkan kode 6 digit dari aplikasi autentikator.',
    en: 'Enter the 6-digit code from your authenticator app.',
  },
  'twoFactor.login.recoveryTitle': { id: 'Pakai kode pemulihan', en: 'Use a recovery code' },
  'twoFactor.login.recoveryHelp': {
    id: 'Masukkan salah satu kode pemulihan. Tiap kode hanya berlaku sekali.',
    en: 'Enter one of your recovery codes. Each code works once.',
  },
  'twoFactor.login.verify': { id: 'Verifikasi', en: 'Verify' },
  'twoFactor.login.verifying': { id: 'Memverifikasi…', en: 'Verifying…' },
  'twoFactor.login.useRecovery': { id: 'Pakai kode pemulihan', en: 'Use a recovery code' },
  'twoFactor.login.useApp': { id: 'Pakai kode dari aplikasi', en: 'Use the code from the app' },
  'twoFactor.login.back': { id: 'Kembali ke halaman masuk', en: 'Back to sign in' },
  'twoFactor.login.wrongCode': { id: 'Kode salah. Coba lagi.', en: 'That code is not right. Try again.' },
  'twoFactor.login.wrongCodeLeft': {
    id: 'Kode salah. Sisa percobaan: {{left}}.',
    en: 'That code is not right. Attempts left: {{left}}.',
  },
  'twoFactor.login.locked': {
    id: 'Terlalu banyak kode salah. Tunggu {{minutes}} menit, lalu coba lagi.',
    en: 'Too many wrong codes. Wait {{minutes}} min, then try again.',
  },
  'twoFactor.login.expired': {
    id: 'Waktu untuk memasukkan kode sudah habis. Silakan masuk lagi.',
    en: 'The time to enter the code is up. Please sign in again.',
  },
  'twoFactor.login.spent': {
    id: 'Kode tadi mungkin sudah diterima, tetapi jawabannya tidak sampai. Silakan masuk lagi. Kode pemulihan yang sudah dipakai tidak berlaku lagi.',
    en: 'Your code may have been accepted, but the answer got lost. Please sign in again. A recovery code that you used no longer works.',
  },
  'twoFactor.login.signedOut': {
    id: 'Sesi Anda telah berakhir. Silakan masuk lagi.',
    en: 'Your session has ended. Please sign in again.',
  },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
