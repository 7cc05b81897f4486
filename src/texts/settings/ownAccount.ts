/*
 * Words two forms, one for changing a password and one for editing a profile, in Indonesian and
 * English. Both groups go through one addTexts call on load, so importing the module for one form
 * brings in the other. The texts also tell how the fields act: the phone number is filled in only
 * to change it, the full name is required and the email cannot be edited. A form that acted
 * otherwise would need new wording here.
 */
import { addTexts } from '@/lib/texts';

/** Texts for the profile and password of the signed-in user. */
const texts = addTexts({
  'changePassword.subtitle': {
    id: 'Masukkan kata sandi yang sekarang untuk memastikan ini Anda.',
    en: 'Enter your current password to show that it is you.',
  },
  'changePassword.current': { id: 'Kata sandi saat ini', en: 'Current password' },
  'changePassword.new': { id: 'Kata sandi baru', en: 'New password' },
  'changePassword.confirm': { id: 'Ulangi kata sandi baru', en: 'Repeat the new password' },
  'changePassword.mismatch': { id: 'Kedua kata sandi baru tidak sama.', en: 'The two new passwords differ.' },
  'changePassword.submit': { id: 'Simpan kata sandi', en: 'Save password' },
  'changePassword.submitting': { id: 'Menyimpan…', en: 'Saving…' },
  'changePassword.updated': { id: 'Kata sandi sudah diubah.', en: 'Your password has been changed.' },
  'changePassword.unable': { id: 'Kata sandi gagal diubah.', en: 'Could not change the password.' },

  'editProfile.subtitle': { id: 'Nama Anda seperti yang tampil di aplikasi.', en: 'Your name as the app shows it.' },
  'editProfile.changePicture': { id: 'Ganti foto profil', en: 'Change profile picture' },
  'editProfile.fullname': { id: 'Nama lengkap', en: 'Full name' },
  'editProfile.fullnamePlaceholder': { id: 'Nama Anda', en: 'Your name' },
  'editProfile.username': { id: 'Username', en: 'Username' },
  'editProfile.usernamePlaceholder': { id: 'mis. sari', en: 'e.g. sari' },
  'editProfile.contact': { id: 'Kontak', en: 'Contact' },
  'editProfile.phone': { id: 'Nomor telepon', en: 'Phone number' },
  'editProfile.phonePlaceholder': { id: 'Isi hanya jika ingin mengganti', en: 'Fill in only to change it' },
  'editProfile.email': { id: 'Email', en: 'Email' },
  'editProfile.emailNote': { id: 'Email tidak bisa diubah di sini.', en: 'Your email cannot be changed here.' },
  'editProfile.emailPlaceholder': { id: 'Belum ada email', en: 'No email' },
  'editProfile.submit': { id: 'Simpan profil', en: 'Save profile' },
  'editProfile.saving': { id: 'Menyimpan…', en: 'Saving…' },
  'editProfile.saved': { id: 'Profil tersimpan.', en: 'Profile saved.' },
  'editProfile.saveFailed': { id: 'Profil gagal disimpan.', en: 'Could not save the profile.' },
  'editProfile.sessionExpired': {
    id: 'Sesi Anda berakhir. Silakan masuk lagi.',
    en: 'Your session has ended. Please sign in again.',
  },
  'editProfile.fullnameRequired': { id: 'Nama lengkap wajib diisi.', en: 'Your full name is required.' },
  'editProfile.uploadFailed': { id: 'Foto gagal diunggah.', en: 'Could not upload the picture.' },
});

/**
 * Each text file can name its constant texts, as a module has its own scope. What they share is
 * the TextKeys interface that this block adds to.
 */
declare module '@/lib/texts' {
  // The keys are worked out from the constant's type, so the constant needs no export. Annotating
  // it as Record<string, unknown> would widen the keys to string, and a misspelt one such as
  // 'editProfile.fulname' would then pass the type check.
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
