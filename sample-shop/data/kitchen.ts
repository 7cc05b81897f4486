/** The first station of the kitchen prepares everything that no other station prepares. */
export const STATIONS = [
  { name: 'Dapur Utama', color: '#F97316', target_minutes: 15, categories: [], products: [] },
  {
    name: 'Bakaran',
    color: '#EF4444',
    target_minutes: 20,
    categories: [],
    products: ['Ayam Bakar Madu', 'Sate Maranggi 10 Tusuk'],
  },
  { name: 'Bar', color: '#0EA5E9', target_minutes: 5, categories: ['Minuman', 'Penutup'], products: [] },
];

type Dish = [name: string, qty: number, status: string, notes?: string];

/** The restaurant's guests when the sample shop starts. An order without a table is a takeaway order. */
export const GUESTS: { table?: string; customer?: string; minutes: number; paid?: boolean; rush?: boolean; dishes: Dish[] }[] = [
  {
    table: 'L1',
    customer: 'Hendra Gunawan',
    minutes: 23,
    dishes: [
      ['Nasi Liwet Ayam', 4, 'SERVED'],
      ['Karedok', 2, 'SERVED'],
      ['Sate Maranggi 10 Tusuk', 2, 'PREPARING', 'Jangan terlalu gosong'],
      ['Es Jeruk', 4, 'SERVED'],
    ],
  },
  {
    table: 'A3',
    customer: 'Maya Sari',
    minutes: 12,
    dishes: [
      ['Nasi Timbel Komplet', 2, 'READY'],
      ['Sayur Asem', 1, 'PREPARING', 'Tanpa melinjo'],
      ['Es Cendol', 2, 'SERVED'],
    ],
  },
  { minutes: 5, paid: true, rush: true, dishes: [['Nasi Goreng Kampung', 3, 'PREPARING', 'Satu tidak pedas']] },
  {
    table: 'T2',
    minutes: 1,
    dishes: [
      ['Ayam Bakar Madu', 2, 'NEW'],
      ['Bandrek Hangat', 2, 'NEW'],
      ['Pisang Goreng Keju', 1, 'NEW'],
    ],
  },
];
