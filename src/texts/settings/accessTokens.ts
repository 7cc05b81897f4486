/*
 * Gives the token settings their Indonesian and English wording: the list with its filters, the
 * form for a new token, the one-time display of its value and its revoking. The module registers
 * everything in one addTexts call when it loads, and the keys of the result then extend TextKeys.
 * The texts make promises to the user, such as that a token is shown once and that revoking it
 * cannot be undone, so a change in that behaviour needs new wording here. Two keys begin with
 * 'twoFactor.pat' and word the field for an authenticator code; the other 'twoFactor' keys are in
 * security.ts.
 */
import { addTexts } from '@/lib/texts';

/** Texts for the access tokens that other apps use to work in the shop. */
const texts = addTexts({
  'personalAccessTokens.subtitle': {
    id: 'Menghubungkan aplikasi lain, seperti asisten AI, ke toko atas nama Anda.',
    en: 'Let other apps, such as an AI assistant, work in the shop in your name.',
  },
  'personalAccessTokens.add': { id: 'Tambah token', en: 'Add token' },
  'personalAccessTokens.activeTokens': { id: 'Token aktif', en: 'Active tokens' },
  'personalAccessTokens.search': { id: 'Cari token', en: 'Search token' },
  'personalAccessTokens.all': { id: 'Semua', en: 'All' },
  'personalAccessTokens.active': { id: 'Aktif', en: 'Active' },
  'personalAccessTokens.expired': { id: 'Kedaluwarsa', en: 'Expired' },
  'personalAccessTokens.loadFailed': { id: 'Token gagal dimuat', en: 'Could not load the tokens' },
  'personalAccessTokens.emptyTitle': { id: 'Belum ada token', en: 'No tokens yet' },
  'personalAccessTokens.emptyHint': {
    id: 'Ketuk “Tambah token” untuk menghubungkan klien MCP seperti Claude atau Codex.',
    en: 'Tap “Add token” to connect an MCP client such as Claude or Codex.',
  },
  'personalAccessTokens.noMatch': { id: 'Tidak ada token yang cocok', en: 'No tokens match' },
  'personalAccessTokens.noMatchHint': { id: 'Coba kata kunci atau filter lain.', en: 'Try another search or filter.' },
  'personalAccessTokens.ends': { id: 'Berakhir {{when}}', en: 'Expires {{when}}' },
  'personalAccessTokens.ended': { id: 'Berakhir {{when}}', en: 'Expired {{when}}' },
  'personalAccessTokens.noExpiry': { id: 'tanpa batas', en: 'no expiry' },
  'personalAccessTokens.lastUsed': { id: 'terakhir dipakai {{when}}', en: 'last used {{when}}' },
  'personalAccessTokens.never': { id: 'belum pernah', en: 'never' },
  'personalAccessTokens.copyPrefix': { id: 'Salin awalan', en: 'Copy prefix' },
  'personalAccessTokens.copyFailed': {
    id: 'Gagal menyalin. Pilih teksnya lalu salin manual.',
    en: 'Could not copy. Select the text and copy it by hand.',
  },
  'personalAccessTokens.revoke': { id: 'Cabut', en: 'Revoke' },
  'personalAccessTokens.revokeTitle': { id: 'Cabut token?', en: 'Revoke token?' },
  'personalAccessTokens.revokeBody': {
    id: 'Aplikasi yang memakai token ini langsung berhenti bekerja. Tindakan ini tidak bisa dibatalkan.',
    en: 'Apps using this token stop working right away. This cannot be undone.',
  },
  'personalAccessTokens.revoked': { id: 'Token dicabut', en: 'Token revoked' },
  'personalAccessTokens.modalTitle': { id: 'Token baru', en: 'New token' },
  'personalAccessTokens.modalDescription': { id: 'Buat satu token untuk setiap aplikasi.', en: 'Make one token for each app.' },
  'personalAccessTokens.tokenName': { id: 'Nama token', en: 'Token name' },
  'personalAccessTokens.tokenNamePh': { id: 'mis. Claude desktop', en: 'e.g. Claude desktop' },
  'personalAccessTokens.expiry': { id: 'Masa berlaku', en: 'Expiry' },
  'personalAccessTokens.days30': { id: '30 hari', en: '30 days' },
  'personalAccessTokens.days90': { id: '90 hari', en: '90 days' },
  'personalAccessTokens.days365': { id: '1 tahun', en: '1 year' },
  'personalAccessTokens.expiresAt': { id: 'Berlaku sampai', en: 'Valid until' },
  'personalAccessTokens.dateHint': {
    id: 'Format YYYY-MM-DD, hari ini ({{min}}) atau setelahnya.',
    en: 'Format YYYY-MM-DD, today ({{min}}) or later.',
  },
  'personalAccessTokens.dateInvalid': {
    id: 'Gunakan YYYY-MM-DD, hari ini atau setelahnya.',
    en: 'Use YYYY-MM-DD, today or later.',
  },
  'personalAccessTokens.security': { id: 'Keamanan', en: 'Security' },
  'personalAccessTokens.created': { id: 'Token dibuat', en: 'Token created' },
  'personalAccessTokens.createFailed': { id: 'Token gagal dibuat', en: 'Could not create the token' },
  'personalAccessTokens.newToken': { id: 'Token baru Anda', en: 'Your new token' },
  'personalAccessTokens.copyNow': {
    id: 'Salin sekarang. Token ini tidak akan ditampilkan lagi.',
    en: 'Copy it now. It will not be shown again.',
  },
  'personalAccessTokens.copyToken': { id: 'Salin token', en: 'Copy token' },
  'twoFactor.pat.label': { id: 'Kode verifikasi', en: 'Verification code' },
  'twoFactor.pat.help': {
    id: 'Kode 6 digit dari aplikasi autentikator Anda.',
    en: 'The 6-digit code from your authenticator app.',
  },
});

/**
 * Each key above becomes a key of TextKeys, even where two texts look alike.
 * 'personalAccessTokens.ends' and 'personalAccessTokens.ended' are both “Berakhir {{when}}” in
 * Indonesian, but English tells “Expires” from “Expired”. Merging the two keys would lose that
 * difference for English readers.
 */
declare module '@/lib/texts' {
  // The type carries keys and no placeholders, so TextKeys cannot reveal a value that a caller
  // forgot. 'personalAccessTokens.dateHint' needs min, which is today's date written like
  // 2025-03-31, while 'personalAccessTokens.dateInvalid' states the same rule and takes no value.
  // Check the text itself for the names it expects.
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
