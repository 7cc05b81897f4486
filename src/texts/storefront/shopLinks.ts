import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'shopLinks.screenTitle': { id: 'Halaman link toko', en: 'Your links page' },
  'shopLinks.subtitle': { id: 'Semua link toko dalam satu halaman.', en: 'All your shop’s links on one page.' },
  'shopLinks.publicLink': { id: 'Link publik: @{{username}}', en: 'Public link: @{{username}}' },
  'shopLinks.open': { id: 'Buka Korvanta Link', en: 'Open Korvanta Link' },
  'shopLinks.loadFailed': { id: 'Link toko gagal dimuat', en: 'Unable to load shop links' },
  'shopLinks.page': { id: 'Halaman', en: 'Page' },
  'shopLinks.layoutStyle': { id: 'Gaya tata letak', en: 'Layout style' },
  'shopLinks.colors': { id: 'Warna', en: 'Colors' },
  'shopLinks.themeDefaultColors': { id: 'Warna bawaan tema', en: 'Theme colors' },
  'shopLinks.customColors': { id: 'Warna sendiri', en: 'Custom colors' },
  'shopLinks.primaryColor': { id: 'Warna utama', en: 'Primary color' },
  'shopLinks.backgroundColor': { id: 'Warna latar', en: 'Background color' },
  'shopLinks.colorHint': { id: 'Tulis kode warnanya, mis. #0F766E.', en: 'Write the color’s code, e.g. #0F766E.' },
  'shopLinks.textColor': { id: 'Warna teks', en: 'Text color' },
  'shopLinks.images': { id: 'Gambar', en: 'Images' },
  'shopLinks.profileImagePath': { id: 'Gambar profil', en: 'Profile image' },
  'shopLinks.backgroundImagePath': { id: 'Gambar latar', en: 'Background image' },
  'shopLinks.customLinks': { id: 'Link tambahan', en: 'Custom links' },
  'shopLinks.addLink': { id: 'Tambah link', en: 'Add link' },
  'shopLinks.removeLink': { id: 'Hapus link', en: 'Remove link' },
  'shopLinks.linkTitlePlaceholder': { id: 'mis. Promo minggu ini', en: 'e.g. This week’s promo' },
  'shopLinks.linkUrlPlaceholder': { id: 'https://…', en: 'https://…' },
  'shopLinks.social': { id: 'Sosial & kontak', en: 'Social & contact' },
  'shopLinks.screenHint': {
    id: 'Pasang halaman ini di bio Instagram atau TikTok. Perubahan tampil setelah disimpan.',
    en: 'Put this page in your Instagram or TikTok bio. Changes show once you save.',
  },
  'shopLinks.save': { id: 'Simpan link', en: 'Save links' },
  'shopLinks.updated': { id: 'Link toko diperbarui.', en: 'Shop links updated.' },
  'shopLinks.updateFailed': { id: 'Link toko gagal diperbarui.', en: 'Unable to update shop links.' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
