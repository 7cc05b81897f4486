import { r18ErrorMessage } from '@/core/api/errorTexts';
import { storedRecord } from '@/core/api/storedRecord';
import { t } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { fetchShopProfile, SHOP_PROFILE_QUERY_KEY, updateShop } from '@/core/shop/profile';
import { type ShopProfileForm, toShopProfileForm } from '@/core/shop/profileForm';
import '@/texts/settings/shopProfile';
import { buildShopProfileUpdate, sessionFieldsOf, type UserRights } from './profilePayload';

async function saveProfile({ payload }: { payload: ReturnType<typeof buildShopProfileUpdate> }) {
  const shopIdBefore = useAuthStore.getState().shop?.id;
  await updateShop(payload);
  const { shop, patchSession } = useAuthStore.getState();
  if (shop && shop.id === shopIdBefore) patchSession({ shop: { ...shop, ...sessionFieldsOf(payload) } });
}

/** The shop profile. `rights` decides which fields the user may change. */
export const shopProfileRecord = (rights: UserRights) =>
  storedRecord({
    values: (form: ShopProfileForm = toShopProfileForm(null)) => ({ ...form, stored_threshold: form.low_stock_default }),
    payload: (form) => buildShopProfileUpdate(form, rights, form.stored_threshold),
    fieldGroups: [
      ['seller_commission_type', 'seller_commission_value'],
      ['latitude', 'longitude'],
      ['location_province_id', 'location_city_id', 'location_district_id', 'location_village_id'],
    ],
    rows: { seller_required_documents: { identify: ({ key }) => key, describeRow: ({ label }) => label } },
    displayOnly: ['touched'],
    read: async () => (await fetchShopProfile(useAuthStore.getState().user?.id ?? 0)).form,
    update: saveProfile,
    stale: [SHOP_PROFILE_QUERY_KEY],
    errorText: (error, locale) => r18ErrorMessage(error, locale, t(locale, 'shopProfile.feedback.updateError')),
  });
