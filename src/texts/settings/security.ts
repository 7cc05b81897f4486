/*
 * Supplies the wording of the security settings under two prefixes: 'security' for access,
 * enforcement, sessions and shop policy, and 'twoFactor' for turning two-step verification on and
 * off. One addTexts call registers both when the module loads, and the keys of its result extend
 * TextKeys. The set-up texts follow a path: scan a QR code or type its key, enter a 6-digit code,
 * then save the recovery codes. If the set-up expires on the way, 'twoFactor.error.noEnrollment'
 * tells the user to start again. Keys under 'twoFactor.pat' are in accessTokens.ts, so a search by
 * prefix has to cover both files.
 */
import { addTexts } from '@/lib/texts';

/** Texts for the owner's second factor, the signed-in devices and the security rules of the shop. */
const texts = addTexts({
  'security.ownerOnlyTitle': { id: 'Khusus akun pemilik', en: "For the owner's account only" },
  'security.ownerOnlyDescription': {
    id: 'Masuk dengan akun pemilik toko untuk mengatur keamanan.',
    en: "Sign in with the shop owner's account to manage security.",
  },
  'security.loadFailed': { id: 'Pengaturan keamanan gagal dimuat', en: 'Could not load the security settings' },
  'security.enforce.blocked': {
    id: 'Toko ini mewajibkan verifikasi dua langkah. Aktifkan sekarang untuk melanjutkan.',
    en: 'This shop requires two-step verification. Turn it on now to go on.',
  },
  'security.enforce.grace': {
    id: 'Toko ini mewajibkan verifikasi dua langkah. Aktifkan sebelum {{when}}.',
    en: 'This shop requires two-step verification. Turn it on before {{when}}.',
  },
  'security.sessions.title': { id: 'Perangkat yang masuk', en: 'Signed-in devices' },
  'security.sessions.subtitle': { id: 'Keluarkan perangkat yang tidak Anda kenal.', en: 'Sign out any device you do not know.' },
  'security.sessions.legacy': {
    id: 'Ada sesi lama yang tidak tampil di daftar ini. Keluarkan perangkat lain untuk mengakhirinya.',
    en: 'An older sign-in is not in this list. Sign out the other devices to end it.',
  },
  'security.sessions.unknownDevice': { id: 'Perangkat tak dikenal', en: 'Unknown device' },
  'security.sessions.thisDevice': { id: 'Perangkat ini', en: 'This device' },
  'security.sessions.line': { id: 'IP {{ip}} · aktif {{when}}', en: 'IP {{ip}} · active {{when}}' },
  'security.sessions.signOut': { id: 'Keluarkan', en: 'Sign out' },
  'security.sessions.signOutOthers': { id: 'Keluarkan semua perangkat lain', en: 'Sign out all other devices' },
  'security.sessions.signOutOthersDescription': {
    id: 'Hanya perangkat ini yang tetap masuk.',
    en: 'Only this device stays signed in.',
  },
  'security.sessions.signOutTitle': { id: 'Keluarkan perangkat itu?', en: 'Sign out that device?' },
  'security.sessions.signOutDescription': {
    id: 'Perangkat itu harus masuk lagi untuk memakai akun Anda.',
    en: 'It has to sign in again to use your account.',
  },
  'security.sessions.signOutThisTitle': { id: 'Keluar dari perangkat ini?', en: 'Sign out of this device?' },
  'security.sessions.signOutThisDescription': {
    id: 'Anda akan kembali ke halaman masuk.',
    en: 'You will be back at the sign-in page.',
  },
  'security.sessions.revoked': { id: 'Perangkat dikeluarkan', en: 'Device signed out' },
  'security.sessions.othersRevoked': { id: '{{count}} perangkat dikeluarkan', en: 'Devices signed out: {{count}}' },
  'security.shop.title': { id: 'Aturan toko', en: 'Shop policy' },
  'security.shop.subtitle': {
    id: 'Tanpa verifikasi dua langkah, dashboard terkunci setelah masa tenggang.',
    en: 'Without two-step verification the dashboard locks after the grace period.',
  },
  'security.shop.require': { id: 'Wajibkan verifikasi dua langkah', en: 'Require two-step verification' },
  'security.shop.grace': { id: 'Masa tenggang', en: 'Grace period' },
  'security.shop.days': { id: '{{days}} hari', en: '{{days}} days' },
  'security.shop.saved': { id: 'Aturan toko tersimpan', en: 'Shop policy saved' },

  'twoFactor.subtitle': {
    id: 'Verifikasi dua langkah: selain kata sandi, masuk perlu kode dari aplikasi autentikator.',
    en: 'Two-step verification: besides your password, signing in takes a code from an authenticator app.',
  },
  'twoFactor.on': { id: 'Aktif', en: 'On' },
  'twoFactor.off': { id: 'Belum aktif', en: 'Off' },
  'twoFactor.locked': { id: 'Terkunci sementara', en: 'Locked for now' },
  'twoFactor.since': { id: 'Aktif sejak {{when}}', en: 'On since {{when}}' },
  'twoFactor.codesLeft': { id: 'Sisa kode pemulihan: {{count}}.', en: 'Recovery codes left: {{count}}.' },
  'twoFactor.codesLow': { id: 'Segera buat kode baru.', en: 'Make new ones soon.' },
  'twoFactor.codesUnseen': {
    id: 'Kode pemulihan terbaru mungkin belum sempat ditampilkan. Buat kode baru, lalu simpan.',
    en: 'Your latest recovery codes may not have been shown. Make new codes and save them.',
  },
  'twoFactor.enable': { id: 'Aktifkan verifikasi dua langkah', en: 'Turn on two-step verification' },
  'twoFactor.starting': { id: 'Menyiapkan…', en: 'Starting…' },
  'twoFactor.next': { id: 'Lanjut', en: 'Next' },
  'twoFactor.regenerate': { id: 'Buat kode baru', en: 'Make new codes' },
  'twoFactor.regenerateTitle': { id: 'Buat kode pemulihan baru', en: 'Make new recovery codes' },
  'twoFactor.regenerateDescription': {
    id: 'Kode pemulihan yang lama tidak berlaku lagi.',
    en: 'Your old recovery codes stop working.',
  },
  'twoFactor.disable': { id: 'Matikan', en: 'Turn off' },
  'twoFactor.disableTitle': { id: 'Matikan verifikasi dua langkah?', en: 'Turn off two-step verification?' },
  'twoFactor.disableDescription': {
    id: 'Akun Anda hanya akan dilindungi kata sandi.',
    en: 'Only your password will protect your account.',
  },
  'twoFactor.disabled': { id: 'Verifikasi dua langkah dimatikan', en: 'Two-step verification is off' },
  'twoFactor.password': { id: 'Kata sandi', en: 'Password' },
  'twoFactor.codeOrRecovery': { id: 'Kode autentikator atau kode pemulihan', en: 'Authenticator code or recovery code' },
  'twoFactor.scan.title': { id: 'Pindai kode QR', en: 'Scan the QR code' },
  'twoFactor.scan.help': {
    id: 'Pindai dengan aplikasi autentikator. Jika aplikasinya ada di HP ini, ketuk Buka autentikator.',
    en: 'Scan it with an authenticator app. If the app is on this phone, tap Open authenticator.',
  },
  'twoFactor.scan.qr': { id: 'Kode QR untuk autentikator', en: 'QR code for the authenticator' },
  'twoFactor.scan.manual': { id: 'Atau ketik kunci ini', en: 'Or type this key' },
  'twoFactor.scan.copyKey': { id: 'Salin kunci', en: 'Copy key' },
  'twoFactor.scan.openApp': { id: 'Buka autentikator', en: 'Open authenticator' },
  'twoFactor.scan.noApp': {
    id: 'Tidak ada aplikasi autentikator di HP ini.',
    en: 'There is no authenticator app on this phone.',
  },
  'twoFactor.scan.hideNote': {
    id: 'Jangan tunjukkan kode QR atau kunci ini kepada siapa pun.',
    en: 'Do not show this QR code or key to anyone.',
  },
  'twoFactor.verify.title': { id: 'Masukkan kode', en: 'Enter the code' },
  'twoFactor.verify.label': { id: 'Kode 6 digit', en: '6-digit code' },
  'twoFactor.verify.help': { id: 'Lihat di aplikasi autentikator Anda.', en: 'It is in your authenticator app.' },
  'twoFactor.verify.revokeOthers': { id: 'Keluarkan perangkat lain', en: 'Sign out other devices' },
  'twoFactor.verify.confirm': { id: 'Aktifkan', en: 'Turn on' },
  'twoFactor.codes.title': { id: 'Simpan kode pemulihan', en: 'Save your recovery codes' },
  'twoFactor.codes.warning': {
    id: 'Kode ini hanya tampil sekali. Jika HP hilang, tiap kode bisa dipakai satu kali untuk masuk.',
    en: 'These codes are shown only once. If you lose your phone, each one signs you in one time.',
  },
  'twoFactor.codes.copy': { id: 'Salin kode', en: 'Copy codes' },
  'twoFactor.codes.share': { id: 'Simpan sebagai file', en: 'Save as a file' },
  'twoFactor.codes.saved': { id: 'Saya sudah menyimpan kode ini', en: 'I have saved these codes' },
  'twoFactor.error.invalidCode': {
    id: 'Kode salah. Periksa lalu coba lagi.',
    en: 'That code is not right. Check it and try again.',
  },
  'twoFactor.error.wrongPassword': { id: 'Kata sandi salah.', en: 'That password is not right.' },
  'twoFactor.error.noEnrollment': {
    id: 'Penyiapan sudah kedaluwarsa. Mulai lagi dari awal.',
    en: 'The set-up has expired. Start again.',
  },
  'twoFactor.error.alreadyEnabled': { id: 'Verifikasi dua langkah sudah aktif.', en: 'Two-step verification is already on.' },
  'twoFactor.error.notEnabled': { id: 'Verifikasi dua langkah belum aktif.', en: 'Two-step verification is not on.' },
  'twoFactor.error.generic': { id: 'Terjadi kesalahan. Coba lagi.', en: 'Something went wrong. Try again.' },
});

/**
 * Some of the keys added here are alternatives that a caller has to choose between.
 * 'security.enforce.grace' takes when as the deadline for turning verification on, while
 * 'security.enforce.blocked' takes no value, as it asks for that now. Signing out has one title
 * and description for another device and a second set for the device in use, because the latter
 * sends the user back to the sign-in page. 'twoFactor.codesLow' has to follow
 * 'twoFactor.codesLeft', since its “new ones” means the codes just counted.
 */
declare module '@/lib/texts' {
  // With unknown as the value type, TextKeys records that a key exists and not what its text
  // needs, so placeholders are matched by hand. 'security.sessions.othersRevoked' takes count: 2
  // gives “2 perangkat dikeluarkan” or “Devices signed out: 2”, a form that also fits 1. The same
  // key in two files raises no type error, as both give it the type unknown, whereas a repeat
  // within the one object above does. Before adding a 'twoFactor' key, look in accessTokens.ts for
  // the same name.
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
