import { queryOptions, useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { type ApiEnvelope, filledRecordOf, listOf, recordOf } from '@/core/api/envelope';
import { sendWrite } from '@/core/api/sendWrite';
import type { ShopRecord } from '@/core/session/authCalls';
import { type ShopProfileForm, toShopProfileForm } from './profileForm';

export const SHOP_PROFILE_QUERY_KEY = ['shop-profile'];

/** A province, city, district or village. */
export type LocationRecord = { id: number; name?: string | null; postal_code?: string | null };

export type ShopProfileData = { userId: number; form: ShopProfileForm; provinces: LocationRecord[] };

const PLACE_RELATIONS = 'shop.location_villages.location_districts.location_cities.location_provinces';
const ALL_ROWS = 'deleted_at:isNull=true&limit=0';

/** Throws if the response has no shop, because a form would then show and save empty fields. */
export const shopOfResponse = <Shop>(response: ApiEnvelope, fallbackMessage: string) =>
  filledRecordOf<Shop>({ data: recordOf<{ shop?: Shop }>(response, fallbackMessage).shop }, fallbackMessage);

export async function fetchShopProfile(userId: number): Promise<ShopProfileData> {
  const [userResponse, provincesResponse] = await Promise.all([
    apiRequest(`users/${userId}?$relations=[${PLACE_RELATIONS}]`),
    apiRequest(`mst-location-provinces?${ALL_ROWS}`),
  ]);
  const shop = shopOfResponse<ShopRecord>(userResponse, 'Unable to load shop profile');
  const provinces = listOf<LocationRecord>(provincesResponse, 'Unable to load province list');
  return { userId, form: toShopProfileForm(shop), provinces };
}

export const shopProfileQuery = (userId: number | undefined) =>
  queryOptions({
    queryKey: [...SHOP_PROFILE_QUERY_KEY, userId],
    queryFn: () => fetchShopProfile(userId as number),
    enabled: Boolean(userId),
  });

export const useShopProfileQuery = (userId: number | undefined) => useQuery(shopProfileQuery(userId));

const CHILD_PLACE_PATHS = {
  cities: (province: number) => `mst-location-cities?${ALL_ROWS}&location_province_id=${province}`,
  districts: (city: number) => `mst-location-districts?${ALL_ROWS}&location_city_id=${city}`,
  villages: (district: number) => `mst-location-villages?${ALL_ROWS}&location_district_id=${district}`,
};

export const useLocationOptionsQuery = (kind: keyof typeof CHILD_PLACE_PATHS, parent: number | undefined) =>
  useQuery({
    queryKey: ['location-options', kind, parent],
    queryFn: async () => {
      const response = await apiRequest(CHILD_PLACE_PATHS[kind](parent as number));
      return listOf<LocationRecord>(response, 'Unable to load location options');
    },
    enabled: Boolean(parent),
  });

/** Saves the given fields of the shop. After the save, the caller must invalidate `SHOP_PROFILE_QUERY_KEY`. */
export const updateShop = (body: object) =>
  sendWrite<ShopRecord | undefined>('POST', 'shop', body, 'Unable to update shop profile');
