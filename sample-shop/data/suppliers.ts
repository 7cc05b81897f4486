/**
 * Describes the suppliers of the sample shops and the purchase orders placed with them. Each shop
 * username leads to its suppliers, and each supplier carries its own orders. An order gives its
 * age in days, its goods by name, and how much of it has been delivered and paid.
 */
type Order = {
  daysAgo: number;
  goods: Record<string, number>;
  draft?: true;
  /** `arrived` and `paid` are the delivered and the paid share of the order. The value 1 means the whole order. */
  arrived?: number;
  /**
   * Independent of `arrived`: the order of 12 days ago has arrived in full but has no payment. The
   * share applies to the whole order, so 0.5 means half is paid.
   */
  paid?: number;
};

type Supplier = {
  supplier_name: string;
  /**
   * Both 0 and null occur, and they are different values, so test for null explicitly and not for
   * a falsy value.
   */
  payment_terms_days: number | null;
  description?: string;
  contact_person?: string;
  phone?: string;
  /**
   * Missing for a supplier without orders, such as 'Kopi Lereng Selatan'.
   */
  orders?: Order[];
};

/**
 * Only two shops have an entry, so a lookup for another username gives undefined, although the
 * type does not show it.
 */
export const SUPPLIERS: Record<string, Supplier[]> = {
  melati: [
    {
      supplier_name: 'CV Sumber Pangan',
      description: 'Sembako',
      contact_person: 'Pak Darto',
      phone: '0812-5550-1101',
      payment_terms_days: 14,
      orders: [
        { daysAgo: 34, goods: { 'Minyak Goreng 1 L': 48, 'Gula Pasir 1 kg': 50 }, arrived: 1, paid: 1 },
        { daysAgo: 20, goods: { 'Tepung Terigu 1 kg': 40, 'Kecap Manis 520 ml': 24 }, arrived: 1, paid: 0.5 },
        { daysAgo: 6, goods: { 'Minyak Goreng 1 L': 24, 'Gula Pasir 1 kg': 40 }, arrived: 0.5 },
      ],
    },
    {
      supplier_name: 'PT Tirta Niaga',
      description: 'Minuman, kopi dan teh',
      contact_person: 'Bu Lina',
      phone: '0813-5550-2202',
      payment_terms_days: 30,
      orders: [
        { daysAgo: 12, goods: { 'Kopi Bubuk 250 g': 12, 'Teh Celup Isi 25': 36 }, arrived: 1 },
        { daysAgo: 1, goods: { 'Teh Melati Botol 350 ml': 48, 'Susu Segar 1 L': 12 } },
      ],
    },
    {
      supplier_name: 'Agen Telur Barokah',
      payment_terms_days: 0,
      orders: [{ daysAgo: 0, goods: { 'Telur Ayam 1 kg': 30 }, draft: true }],
    },
  ],
  kenanga: [
    {
      supplier_name: 'Pasar Induk Bu Eni',
      description: 'Bahan dapur',
      phone: '0857-5550-3303',
      payment_terms_days: 7,
      orders: [
        { daysAgo: 8, goods: { Beras: 50_000, 'Ayam Potong': 15_000 }, arrived: 1, paid: 1 },
        { daysAgo: 1, goods: { 'Minyak Goreng': 10_000, Telur: 120 } },
      ],
    },
    { supplier_name: 'Kopi Lereng Selatan', payment_terms_days: null },
  ],
};
