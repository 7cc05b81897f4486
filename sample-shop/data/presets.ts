/** The types of business that a new owner can choose from. */
export const BUSINESS_PRESETS = [
  {
    key: 'minimarket',
    name: { id: 'Minimarket & toko', en: 'Minimart & shop' },
    icon: 'store',
    shop_type: 'RETAIL',
    modules: [],
  },
  { key: 'restaurant', name: { id: 'Warung & kafe', en: 'Food stall & café' }, icon: 'utensils', shop_type: 'FNB', modules: [] },
  {
    key: 'salon',
    name: { id: 'Salon & spa', en: 'Salon & spa' },
    icon: 'scissors',
    shop_type: 'BOOKING',
    modules: ['passes', 'booking_resources'],
  },
  {
    key: 'gym',
    name: { id: 'Gym & studio', en: 'Gym & studio' },
    icon: 'dumbbell',
    shop_type: 'BOOKING',
    modules: ['passes', 'checkin', 'recurring_billing'],
  },
  { key: 'rental', name: { id: 'Penyewaan', en: 'Rental' }, icon: 'key', shop_type: 'RENTAL', modules: ['price_bands'] },
  { key: 'digital', name: { id: 'Produk digital', en: 'Digital products' }, icon: 'download', shop_type: 'DIGITAL', modules: [] },
].map((preset) => ({ ...preset, version: 1 }));
