import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf, recordOf } from '@/core/api/envelope';
import { useWrite } from '@/core/api/useWrite';
import { ONBOARDING_QUERY_KEY } from '@/features/home/onboardingApi';
import { linksBody, readLinksPage, type ShopLinksPage, type ShopWithLinks } from './linksPage';

async function fetchShopLinks(userId?: number) {
  const reply = await apiRequest(`users/${userId}?$relations=[shop.shop_links]`);
  return readLinksPage(recordOf<{ shop?: ShopWithLinks }>(reply, 'Unable to load shop links').shop);
}

const updateShopLinks = async (page: ShopLinksPage) =>
  dataOf(await apiRequest('shop-links', { method: 'POST', body: linksBody(page) }), 'Unable to update shop links');

export const useShopLinksQuery = (userId?: number) =>
  useQuery({ queryKey: ['shop-links', userId], queryFn: () => fetchShopLinks(userId), enabled: !!userId });
export const useUpdateShopLinksMutation = () => useWrite(updateShopLinks, [['shop-links'], ONBOARDING_QUERY_KEY]);
