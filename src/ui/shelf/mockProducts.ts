/**
 * Supplies a fixed list of products after a short delay, like a slow request. Each `id` is the
 * position in the list plus 1, so reordering changes the ids. The status follows from the stock: 0
 * gives `draft`, 1 to 4 give `low-stock` and 5 or more give `active`.
 */
type MockProduct = {
  id: number;
  name: string;
  category: string;
  stock: number;
  price: number;
  status: 'active' | 'low-stock' | 'draft';
};

const PRODUCTS: [name: string, category: string, stock: number, price: number][] = [
  ['Kopi Susu Gula Aren', 'Minuman', 42, 18_000],
  ['Teh Melati', 'Minuman', 65, 8000],
  ['Nasi Goreng Kampung', 'Makanan', 18, 25_000],
  ['Keripik Singkong', 'Camilan', 4, 11_000],
  ['Roti Tawar', 'Roti', 3, 15_500],
  ['Sambal Botol', 'Bumbu', 27, 22_500],
  ['Madu Hutan', 'Bumbu', 0, 85_000],
  ['Paket Sarapan', 'Makanan', 0, 32_000],
];

/** Returns sample products for a demonstration without a back end. */
export async function fetchMockProducts(): Promise<MockProduct[]> {
  await new Promise((done) => setTimeout(done, 150));
  return PRODUCTS.map(([name, category, stock, price], index) => ({
    id: index + 1,
    name,
    category,
    stock,
    price,
    status: stock === 0 ? 'draft' : stock < 5 ? 'low-stock' : 'active',
  }));
}
