import { addTexts } from '@/lib/texts';

/** Texts for verifying an e-mail address and for setting a new password, with a code or a link from an e-mail. */
const texts = addTexts({
  'recovery.digit': { id: 'Digit {{n}} dari 6', en: 'Digit {{n}} of 6' },
  'recovery.codeLabel': { id: 'Kode verifikasi', en: 'Verification code' },
  'recovery.resend': { id: 'Kirim ulang kode', en: 'Resend code' },
  'recovery.resendIn': { id: 'Kirim ulang kode dalam {{s}} dtk', en: 'Resend code in {{s}}s' },
  'recovery.resending': { id: 'Mengirim kode baru...', en: 'Sending a new code...' },
  'recovery.resent': {
    id: 'Kode baru sudah dikirim. Kode lama tidak berlaku lagi.',
    en: 'A new code is on its way. The old code no longer works.',
  },
  'recovery.resendFailed': {
    id: 'Gagal mengirim ulang kode. Coba lagi sebentar lagi.',
    en: 'Could not resend the code. Try again shortly.',
  },
  'recovery.openMail': { id: 'Buka aplikasi email', en: 'Open email app' },
  'recovery.otherEmail': { id: 'Pakai email lain', en: 'Use a different email' },
  'recovery.toLogin': { id: 'Kembali ke halaman masuk', en: 'Back to sign in' },
  'recovery.hint': {
    id: 'Tidak ada di inbox? Cek folder spam atau promosi. Tautan di email juga tetap bisa dipakai.',
    en: 'Not in your inbox? Check spam or promotions. The link in the email works too.',
  },

  'recovery.CODE_INVALID': {
    id: 'Kode salah. Periksa lagi kode di email terbaru dari kami.',
    en: 'That code is not right. Check the code in our latest email.',
  },
  'recovery.CODE_EXPIRED': {
    id: 'Kode sudah kedaluwarsa (berlaku 15 menit). Ketuk "Kirim ulang kode" untuk kode baru.',
    en: 'This code has expired (valid 15 minutes). Tap "Resend code" for a new one.',
  },
  'recovery.TOO_MANY_ATTEMPTS': {
    id: 'Terlalu banyak percobaan salah. Ketuk "Kirim ulang kode" untuk kode baru.',
    en: 'Too many wrong attempts. Tap "Resend code" for a new one.',
  },
  'recovery.generic': { id: 'Terjadi kesalahan. Coba lagi.', en: 'Something went wrong. Please try again.' },

  'recovery.verifyTitle': { id: 'Masukkan kode verifikasi', en: 'Enter the verification code' },
  'recovery.verifyBody': { id: 'Kami kirim kode 6 digit ke {{email}}.', en: 'We sent a 6-digit code to {{email}}.' },
  'recovery.verify': { id: 'Verifikasi email', en: 'Verify email' },
  'recovery.verifying': { id: 'Memverifikasi...', en: 'Verifying...' },
  'recovery.verifiedTitle': { id: 'Email terverifikasi', en: 'Email verified' },
  'recovery.verifiedBody': {
    id: 'Tokomu siap. Masuk untuk mulai berjualan.',
    en: 'Your shop is ready. Sign in to start selling.',
  },
  'recovery.maybeVerified': {
    id: 'Tidak ada jawaban dari server. Emailmu mungkin sudah terverifikasi: coba masuk.',
    en: 'The server did not answer. Your email may be verified already: try signing in.',
  },
  'recovery.continueLogin': { id: 'Lanjut ke halaman masuk', en: 'Continue to sign in' },

  'recovery.resetTitle': { id: 'Masukkan kode reset', en: 'Enter the reset code' },
  'recovery.resetBody': {
    id: 'Kami kirim kode 6 digit ke {{email}}. Masukkan kode itu untuk membuat kata sandi baru.',
    en: 'We sent a 6-digit code to {{email}}. Enter it to set a new password.',
  },
  'recovery.next': { id: 'Lanjut', en: 'Continue' },
  'recovery.newPwTitle': { id: 'Buat kata sandi baru', en: 'Set a new password' },
  'recovery.newPwBody': {
    id: 'Pilih kata sandi yang mudah kamu ingat, minimal 6 karakter.',
    en: 'Pick one you will remember, at least 6 characters.',
  },
  'recovery.codeChip': { id: 'Kode {{code}}', en: 'Code {{code}}' },
  'recovery.changeCode': { id: 'Ubah', en: 'Change' },
  'recovery.password': { id: 'Kata sandi baru', en: 'New password' },
  'recovery.passwordPh': { id: 'Minimal 6 karakter', en: 'At least 6 characters' },
  'recovery.confirm': { id: 'Ulangi kata sandi', en: 'Confirm password' },
  'recovery.confirmPh': { id: 'Ketik ulang kata sandi', en: 'Type it again' },
  'recovery.pwMin': { id: 'Kata sandi minimal 6 karakter', en: 'Password must be at least 6 characters' },
  'recovery.pwConfirm': { id: 'Ulangi kata sandi', en: 'Please confirm your password' },
  'recovery.pwMismatch': { id: 'Kata sandi tidak sama', en: 'Passwords do not match' },
  'recovery.save': { id: 'Simpan kata sandi', en: 'Save password' },
  'recovery.saving': { id: 'Menyimpan...', en: 'Saving...' },
  'recovery.resetDoneTitle': { id: 'Kata sandi diperbarui', en: 'Password updated' },
  'recovery.resetDoneBody': { id: 'Masuk dengan kata sandi barumu.', en: 'Sign in with your new password.' },
  'recovery.maybeReset': {
    id: 'Tidak ada jawaban dari server. Kata sandi barumu mungkin sudah tersimpan: coba masuk dengan kata sandi itu.',
    en: 'The server did not answer. Your new password may have been saved: try signing in with it.',
  },
  'recovery.signInNow': { id: 'Masuk sekarang', en: 'Sign in now' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
