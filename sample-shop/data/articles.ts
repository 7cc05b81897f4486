export const FAQS = [
  ['Berapa lama pengiriman ke luar kota?', '2–3 hari kerja untuk Pulau Jawa.', 'shipping'],
  ['Apakah bisa bayar di tempat?', 'Bisa, untuk alamat di dalam kota.', 'payment'],
  ['Bagaimana cara menukar barang?', 'Bawa barang dan struknya dalam 7 hari.', 'returns'],
];

/** The articles of each category: a title, and the text in Markdown. */
export const ARTICLES: Record<string, [string, string][]> = {
  'Resep & tips': [
    [
      '5 cara menyimpan biji kopi',
      '## Musuh kopi\n\nUdara, cahaya, dan **lembap** membuat aromanya cepat hilang.\n\n- Pakai wadah kedap udara\n- Jauhkan dari kompor\n- Jangan masukkan ke kulkas\n- Giling secukupnya\n- Habiskan dalam sebulan',
    ],
    ['Es teh yang tidak sepat', 'Seduh teh **tiga menit** saja, larutkan gula selagi panas, baru tambahkan es.'],
  ],
  'Kabar toko': [
    ['Kini bisa pesan dari rumah', 'Pilih barang di toko online kami, bayar dengan QRIS, dan kami antar *hari itu juga*.'],
    ['Jam buka selama libur', 'Kami tetap buka pukul 09.00 sampai 17.00.\n\n> Pesanan antar dikirim keesokan harinya.'],
  ],
  Promo: [['Promo gajian datang lagi', 'Setiap tanggal 25 ada potongan untuk pelanggan setia. Tanyakan kuponnya di kasir.']],
};
