import { sendWrite } from '@/core/api/sendWrite';
import { storedRecord } from '@/core/api/storedRecord';
import { fetchShopProfile, SHOP_PROFILE_QUERY_KEY } from '@/core/shop/profile';
import type { ShopProfileForm } from '@/core/shop/profileForm';

/** The theme of the till. The id of this record is the id of the user. */
export const posThemeRecord = storedRecord({
  values: (shop?: ShopProfileForm) => ({ shop_username: shop?.shop_username, pos_theme: shop?.pos_theme }),
  payload: (shop) => shop,
  read: async (userId) => {
    const { form } = await fetchShopProfile(userId);
    if (!form.shop_username) throw new Error('Unable to load shop profile');
    return form;
  },
  update: ({ payload }) => sendWrite('POST', 'shop', payload, 'Unable to update shop profile'),
  stale: [SHOP_PROFILE_QUERY_KEY],
});
