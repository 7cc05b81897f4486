import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'productPicker.placeholder': { id: 'Cari nama, SKU, atau barcode', en: 'Search name, SKU or barcode' },
  'productPicker.inactive': { id: 'Nonaktif', en: 'Inactive' },
  'productPicker.scan': { id: 'Pindai barcode', en: 'Scan barcode' },
  'ingredientMode.products': { id: 'Produk', en: 'Products' },
  'ingredientMode.ingredients': { id: 'Bahan baku', en: 'Ingredients' },
  'ingredientMode.searchPlaceholder': { id: 'Cari bahan baku', en: 'Search ingredients' },
  'ingredientMode.perUnit': { id: '{{cost}} / {{unit}}', en: '{{cost}} / {{unit}}' },
  'stockAdj.productSearchPlaceholder': { id: 'Nama, SKU, atau barcode', en: 'Name, SKU or barcode' },
  'stockAdj.noSku': { id: 'Tanpa SKU', en: 'No SKU' },
  'stockAdj.stockShort': { id: 'Stok {{qty}}', en: 'Stock {{qty}}' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
