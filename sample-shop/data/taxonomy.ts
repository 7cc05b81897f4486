/** The category groups of each shop, with their categories. All other categories have no group. */
export const CATEGORY_GROUPS: Record<string, Record<string, string[]>> = {
  melati: {
    'Makanan & Minuman': ['Sembako', 'Minuman', 'Kopi & Teh', 'Mi & Camilan'],
    'Kebutuhan Rumah': ['Perawatan Diri', 'Kebersihan', 'Rumah Tangga'],
  },
  kenanga: { 'Hidangan Utama': ['Nasi', 'Lauk', 'Sayur & Sambal'], 'Pelepas Dahaga': ['Minuman', 'Penutup'] },
};

type Tag = [name: string, group: string | null, description: string, active?: 0];

/** All sample shops have these tags. */
export const TAGS: Tag[] = [
  ['Terlaris', 'Sorotan', 'Paling sering dibeli'],
  ['Baru', 'Sorotan', 'Masuk bulan ini'],
  ['Lebaran', 'Musiman', 'Untuk hari raya', 0],
  ['Akhir tahun', 'Musiman', ''],
  ['Buatan lokal', null, ''],
];
