import type { ADDONS } from './addons';

export type Special = {
  /** The variants of the product, each with its price and its stock. The stock may be a list with one number for each branch. */
  variants?: Record<string, [price: number, stock: number | number[]]>;
  /** The stock of each branch, the main branch first. */
  branches?: number[];
  /** A reduced price. */
  now?: number;
  /** A lower price from this quantity. */
  from?: [quantity: number, price: number];
  /** Price tiers, each with a lower price from a higher quantity. */
  tiers?: [quantity: number, price: number][];
  /** A price rule for the current weeks: its name, and the change of the price in percent. */
  season?: [name: string, percent: number];
  /** The names of the options whose values form the names of the variants, such as "Hitam / M". */
  axes?: string[];
  addons?: (keyof typeof ADDONS)[];
  /** The components of a bundle, with their quantities. */
  bundle?: Record<string, number>;
  /** The seller in a marketplace. The default is the shop itself. */
  seller?: string;
  /** A text in HTML. The default is the name of the product. */
  description?: string;
  reorder?: number;
  /** Set this for an ingredient that is not sold. The value is its unit. */
  ingredient?: 'g' | 'ml' | 'pcs';
};

export type Goods = [name: string, price: number, cost: number | null, stock: number, special?: Special];

/** The products of each shop by category, with price, cost and current stock. */
export const GOODS: Record<string, Record<string, Goods[]>> = {
  melati: {
    Sembako: [
      ['Beras Pandan Wangi 5 kg', 78_000, 69_500, 0, { branches: [14, 3, 60] }],
      ['Minyak Goreng 1 L', 18_500, 16_200, 34],
      ['Minyak Goreng 2 L', 36_500, 32_000, 0, { branches: [12, 8, 40] }],
      ['Gula Pasir 1 kg', 17_500, 15_300, 41],
      ['Telur Ayam 1 kg', 29_000, 25_500, 16],
      ['Tepung Terigu 1 kg', 12_500, 10_400, 27],
      ['Garam Halus 250 g', 4000, 2600, 52],
      ['Kecap Manis 520 ml', 24_500, 20_800, 14],
      ['Santan Kelapa 200 ml', 9500, 7700, 22],
    ],
    Minuman: [
      ['Air Mineral', 4000, 2500, 0, { variants: { '330 ml': [2500, 88], '600 ml': [4000, 120], '1,5 L': [6500, 46] } }],
      ['Teh Melati Botol 350 ml', 5000, 3500, 72],
      ['Kopi Susu Kaleng 220 ml', 9500, 7300, 38],
      ['Susu Cokelat Kotak 250 ml', 7500, 5900, 45],
      ['Susu Segar 1 L', 19_500, 16_400, 19],
      ['Jus Jambu Kotak 250 ml', 8500, 6400, 23],
      ['Sirup Cocopandan 460 ml', 26_500, 22_000, 9, { season: ['Promo Gajian', -10] }],
      ['Minuman Isotonik 500 ml', 7500, 5700, 31],
    ],
    'Kopi & Teh': [
      ['Kopi Bubuk 250 g', 22_000, 17_800, 3],
      ['Kopi Saset Isi 10', 14_500, 11_900, 26],
      ['Teh Celup Isi 25', 8500, 6500, 33],
      ['Gula Aren Bubuk 250 g', 16_500, 12_800, 0],
      ['Cokelat Bubuk 165 g', 21_000, 17_000, 11],
    ],
    'Mi & Camilan': [
      ['Mi Goreng Instan', 3500, 2800, 140, { from: [40, 3200] }],
      ['Mi Kuah Ayam Bawang', 3300, 2650, 118, { from: [40, 3050] }],
      ['Keripik Singkong Balado 150 g', 11_000, 7800, 29, { seller: 'Camilan Mang Ujang' }],
      ['Kacang Atom 130 g', 9000, 6800, 24, { seller: 'Camilan Mang Ujang' }],
      ['Biskuit Kelapa 300 g', 12_500, 9900, 18, { now: 10_900 }],
      ['Wafer Cokelat 120 g', 8500, 6500, 36],
      ['Cokelat Batang 58 g', 12_000, 9500, 21],
      ['Permen Jahe Isi 20', 5500, 3900, 47],
      ['Roti Tawar', 15_500, 12_600, 2],
      ['Kue Nastar Bu Sari', 45_000, null, 8, { seller: 'Dapur Bu Sari' }],
    ],
    'Perawatan Diri': [
      [
        'Sabun Mandi Batang',
        4500,
        3300,
        64,
        {
          tiers: [
            [6, 4200],
            [12, 4000],
            [24, 3800],
          ],
        },
      ],
      ['Sampo 170 ml', 23_500, 19_200, 17],
      ['Pasta Gigi 190 g', 16_500, 13_000, 25],
      ['Sikat Gigi Isi 3', 14_000, 10_500, 20],
      ['Tisu Wajah 250 Lembar', 13_500, 10_200, 32],
      ['Pembalut Isi 16', 17_500, 14_200, 15],
      ['Minyak Kayu Putih 60 ml', 25_500, 21_300, 12],
    ],
    Kebersihan: [
      ['Deterjen Bubuk 800 g', 22_500, 18_600, 0, { branches: [11, 6, 36] }],
      ['Pewangi Pakaian 800 ml', 15_500, 12_300, 19],
      ['Sabun Cuci Piring 750 ml', 14_500, 11_400, 28, { now: 12_900 }],
      ['Pembersih Lantai 780 ml', 13_500, 10_600, 16],
      ['Kantong Sampah Isi 20', 11_500, 8200, 22],
      ['Spons Cuci Piring', 4000, 2500, 40],
    ],
    'Bayi & Anak': [
      [
        'Popok Celana',
        52_000,
        44_500,
        0,
        { variants: { 'M isi 34': [52_000, 13], 'L isi 30': [54_000, 4], 'XL isi 26': [54_000, 9] } },
      ],
      ['Bedak Bayi 300 g', 18_500, 14_900, 14],
      ['Minyak Telon 60 ml', 24_500, 20_300, 10],
      ['Tisu Basah Isi 50', 12_500, 9300, 27],
      ['Bubur Bayi Beras Merah 120 g', 13_500, 10_900, 18],
    ],
    'Rumah Tangga': [
      ['Baterai AA Isi 4', 17_500, 13_500, 23],
      ['Lampu LED 9 W', 27_500, 21_000, 15],
      ['Lilin Isi 6', 9000, 6200, 0],
      ['Korek Gas', 4000, 2300, 55],
      ['Payung Lipat', 48_000, 35_000, 7],
      ['Ember 15 L', 32_000, null, 6],
      [
        'Sandal Jepit',
        18_000,
        12_500,
        0,
        { variants: { '38': [18_000, [6, 7, 15]], '40': [18_000, [12, 8, 20]], '42': [18_000, [7, 6, 10]] } },
      ],
      ['Gas 3 kg Isi Ulang', 22_000, 19_500, 11],
      [
        'Kaus Polos',
        45_000,
        30_000,
        0,
        {
          description:
            '<p>Katun <b>combed 30s</b>, adem dan tidak menerawang.</p><ul><li>Jahitan rantai</li><li>Cuci dengan air dingin</li></ul>' +
            '<h3>Panduan ukuran</h3><table><tr><th>Ukuran</th><th>Lebar</th></tr><tr><td>M</td><td>50 cm</td></tr>' +
            '<tr><td>L</td><td>52 cm</td></tr><tr><td>XL</td><td>55 cm</td></tr></table>',
          axes: ['Warna', 'Ukuran'],
          variants: {
            'Hitam / M': [45_000, 9],
            'Hitam / L': [45_000, 12],
            'Hitam / XL': [50_000, 7],
            'Putih / M': [45_000, 8],
            'Putih / L': [45_000, 0],
          },
        },
      ],
      [
        'Paket Sembako Hemat',
        59_000,
        52_200,
        12,
        { bundle: { 'Minyak Goreng 1 L': 1, 'Gula Pasir 1 kg': 1, 'Tepung Terigu 1 kg': 1, 'Mi Goreng Instan': 5 } },
      ],
    ],
  },
  kenanga: {
    Nasi: [
      ['Nasi Timbel Komplet', 32_000, 15_500, 38],
      ['Nasi Goreng Kampung', 23_000, 10_500, 44],
      ['Nasi Liwet Ayam', 28_000, 13_000, 31],
      ['Nasi Tutug Oncom', 18_000, 7500, 27],
      ['Nasi Bakar Cumi', 26_000, 12_000, 36, { addons: ['Level Pedas', 'Sambal', 'Tambahan'] }],
    ],
    Lauk: [
      ['Ayam Goreng Lengkuas', 19_000, 10_000, 40],
      ['Ayam Bakar Madu', 21_000, 11_000, 29],
      ['Pepes Ikan Mas', 24_000, 12_500, 12],
      ['Gurame Goreng', 65_000, 38_000, 6],
      ['Tahu Tempe Goreng', 8000, 3000, 60],
      ['Sate Maranggi 10 Tusuk', 38_000, 20_000, 18],
    ],
    'Sayur & Sambal': [
      ['Karedok', 15_000, 6000, 21],
      ['Sayur Asem', 10_000, 3800, 33],
      ['Lalap Sambal Terasi', 7000, 2500, 50],
    ],
    Minuman: [
      ['Es Teh Manis', 6000, 1500, 90, { variants: { Biasa: [6000, 60], Jumbo: [9000, 30] } }],
      ['Es Jeruk', 9000, 3500, 48],
      ['Es Cendol', 12_000, 4500, 26],
      ['Bandrek Hangat', 10_000, 3500, 35],
      ['Kopi Tubruk', 8000, 2500, 52],
      ['Kopi Susu Aren', 15_000, 5500, 0, { variants: { Panas: [15_000, 40], Dingin: [17_000, 40] }, addons: ['Gula'] }],
    ],
    Penutup: [
      ['Colenak', 12_000, 4500, 16],
      ['Pisang Goreng Keju', 15_000, 6000, 24],
    ],
    'Bahan Baku': [
      ['Beras', 0, 14, 0, { ingredient: 'g', reorder: 10_000, branches: [30_000, 12_000] }],
      ['Ayam Potong', 0, 38, 6500, { ingredient: 'g', reorder: 8000 }],
      ['Minyak Goreng', 0, 17, 9200, { ingredient: 'ml', reorder: 5000 }],
      ['Gula Pasir', 0, 16, 0, { ingredient: 'g', reorder: 3000 }],
      ['Kopi Bubuk 250 g', 0, 18_000, 3, { ingredient: 'pcs', reorder: 4 }],
      ['Telur', 0, 1900, 85, { ingredient: 'pcs', reorder: 60 }],
    ],
  },
  anggrek: {
    Rambut: [
      ['Potong Rambut Wanita', 75_000, 8000, 100],
      ['Potong Rambut Pria', 50_000, 5000, 100],
      ['Cuci & Blow', 60_000, 9000, 100],
      ['Creambath', 95_000, 18_000, 100],
      ['Pewarnaan Rambut', 350_000, 95_000, 100],
      ['Smoothing', 450_000, 120_000, 100, { now: 399_000 }],
    ],
    'Wajah & Badan': [
      ['Facial Dasar', 150_000, 32_000, 100],
      ['Totok Wajah', 85_000, 6000, 100],
      ['Pijat Relaksasi 60 Menit', 160_000, 15_000, 100],
      ['Lulur Bali 90 Menit', 220_000, 38_000, 100],
    ],
    'Kuku & Rias': [
      ['Manikur & Pedikur', 110_000, 17_000, 100],
      ['Rias Pesta', 300_000, 45_000, 100],
      ['Rias Wisuda', 250_000, 40_000, 100],
    ],
  },
  dahlia: {
    Template: [
      ['Template CV Profesional', 35_000, 0, 100],
      ['Template Undangan Digital', 79_000, 0, 100],
      ['Template Presentasi Usaha', 99_000, 0, 100],
      ['Paket 50 Konten Media Sosial', 129_000, 0, 100, { now: 99_000 }],
      ['Template Laporan Keuangan UMKM', 89_000, 0, 100],
    ],
    'Kelas Daring': [
      ['Kelas Desain untuk Pemula', 249_000, 0, 100],
      ['Kelas Foto Produk dengan HP', 199_000, 0, 100],
      ['Kelas Ilustrasi Digital', 299_000, 0, 100],
    ],
    'E-book': [
      ['E-book Tipografi Praktis', 59_000, 0, 100],
      ['E-book Warna & Merek', 59_000, 0, 100],
    ],
  },
  teratai: {
    'Kamera & Lensa': [
      ['Kamera Mirrorless 24 MP', 200_000, 35_000, 4],
      ['Kamera Aksi 4K', 100_000, 18_000, 5],
      ['Lensa 50 mm f/1.8', 75_000, 12_000, 3],
      ['Tripod Karbon', 40_000, 5000, 8],
    ],
    Berkemah: [
      ['Tenda 4 Orang', 60_000, 12_000, 9],
      ['Kantong Tidur', 15_000, 3000, 20],
      ['Kompor Portabel', 20_000, 3500, 12],
      ['Tas Gunung 60 L', 35_000, 7000, 7],
    ],
    Pesta: [
      ['Tenda Pesta 4 × 6 m', 450_000, 110_000, 3, { season: ['Musim Hajatan', 10] }],
      ['Kursi Lipat (10 buah)', 80_000, 14_000, 25],
      ['Pengeras Suara + Mik', 250_000, 45_000, 4],
    ],
  },
};
