/*
 * Hands the Indonesian and English labels of the settings menu to addTexts when this module is
 * first loaded, then adds their keys to the shared TextKeys interface for type checking.
 */
import { addTexts } from '@/lib/texts';

/**
 * The keys are flat strings, and their dots nest nothing: 'settings.theme' is a text of its own
 * beside 'settings.theme.light', so the list can't be turned into nested objects as it stands.
 */
const texts = addTexts({
  'settings.appearance': { id: 'Tampilan', en: 'Appearance' },
  'settings.theme': { id: 'Tema', en: 'Theme' },
  'settings.theme.light': { id: 'Terang', en: 'Light' },
  'settings.theme.dark': { id: 'Gelap', en: 'Dark' },
  'settings.theme.system': { id: 'Otomatis', en: 'Auto' },
  'settings.regional.language.title': { id: 'Bahasa', en: 'Language' },
  'settings.regional.typography.title': { id: 'Jenis huruf', en: 'Font' },
  'settings.account': { id: 'Akun', en: 'Account' },
  'settings.shortcut.editProfile.title': { id: 'Ubah profil', en: 'Edit profile' },
  'settings.security': { id: 'Keamanan', en: 'Security' },
  'settings.shortcut.password.title': { id: 'Ubah kata sandi', en: 'Change password' },
  'settings.shortcut.security.title': { id: 'Verifikasi 2 langkah & perangkat', en: 'Two-step sign-in & devices' },
  'settings.notifications': { id: 'Notifikasi', en: 'Notifications' },
  'settings.inbox': { id: 'Kotak masuk & pengumuman', en: 'Inbox & announcements' },
  'settings.devices': { id: 'Perangkat & token', en: 'Devices & tokens' },
  'settings.shortcut.apiTokens.title': { id: 'Token akses', en: 'Access tokens' },
  'settings.shortcut.webhooks.title': { id: 'Webhook', en: 'Webhooks' },
  'settings.shortcut.aiConfig.title': { id: 'Konfigurasi AI', en: 'AI configuration' },
  'settings.help': { id: 'Bantuan', en: 'Help' },
  'settings.helpCentre': { id: 'Pusat bantuan', en: 'Help center' },
  'settings.support': { id: 'Hubungi dukungan', en: 'Contact support' },
});

/**
 * The import above makes this file a module, so this block extends the existing '@/lib/texts'
 * instead of declaring a new one.
 */
declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
