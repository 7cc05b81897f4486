import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf, recordOf } from '@/core/api/envelope';
import { useWrite } from '@/core/api/useWrite';

export type ShopCatalog = { shop_username: string; title: string; file: string; file_url: string };
type Owner = { shop?: { shop_username?: string; shop_catalog?: Partial<ShopCatalog> | null } };

export const isCatalogSetUp = (catalog?: ShopCatalog) => Boolean(catalog?.title || catalog?.file);

async function fetchShopCatalog(userId?: number): Promise<ShopCatalog> {
  const reply = await apiRequest(`users/${userId}?$relations=[shop.[shop_links,shop_catalog]]`);
  const { shop } = recordOf<Owner>(reply, 'Unable to load shop catalog');
  const { title, file, file_url } = shop?.shop_catalog ?? {};
  return { shop_username: shop?.shop_username ?? '', title: title ?? '', file: file ?? '', file_url: file_url ?? '' };
}

const updateShopCatalog = async ({ title, file }: ShopCatalog) =>
  dataOf(
    await apiRequest('shop-catalogs', { method: 'POST', body: { title, file: file || null } }),
    'Unable to update shop catalog',
  );

export const useShopCatalogsQuery = (userId?: number) =>
  useQuery({ queryKey: ['shop-catalogs', userId], queryFn: () => fetchShopCatalog(userId), enabled: !!userId });
export const useUpdateShopCatalogMutation = () => useWrite(updateShopCatalog, [['shop-catalogs']]);
