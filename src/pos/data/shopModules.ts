import { type BusinessModuleKey, isModuleOn } from '@/lib/shop/shopModules';
import { translateText } from '@/pos/phrases/translate';
import { type PosShopLook, useGlobalStore } from './globalState';
import { useUserStore } from './session';

type ShopRecords<Field extends keyof PosShopLook> = {
  /** The shop's public record. */
  state?: Pick<PosShopLook, Field> | null;
  /** The shop's record in the session. */
  userShop?: Pick<PosShopLook, Field> | null;
};

export const resolveModuleOn = ({ state, userShop }: ShopRecords<'modules'>, key: BusinessModuleKey): boolean =>
  isModuleOn({ modules: state?.modules ?? userShop?.modules }, key);

export function useModule(key: BusinessModuleKey): boolean {
  const modules = useGlobalStore(({ state }) => state.modules);
  const sessionModules = useUserStore(({ user }) => user.shop?.modules);
  return resolveModuleOn({ state: { modules }, userShop: { modules: sessionModules } }, key);
}

const DEFAULT_LABELS = {
  pass_label: 'Membership',
  holder_label: 'Holder',
  checkin_label: 'Check-in',
  resource_label: 'Resource',
};
type ShopLabelKey = keyof typeof DEFAULT_LABELS;

export const cleanLabel = (value: unknown): string =>
  typeof value === 'string' ? value.replace(/\s+/g, ' ').trim().slice(0, 40) : '';

export const shopLabel = (
  { state, userShop }: ShopRecords<ShopLabelKey>,
  key: ShopLabelKey,
  translate = (text: string) => text,
): string => cleanLabel(state?.[key]) || cleanLabel(userShop?.[key]) || translate(DEFAULT_LABELS[key]);

/** Returns the shop's own label, for example for its memberships. If there is none, returns the translated default. */
export function useShopLabel(key: ShopLabelKey): string {
  const label = useGlobalStore(({ state }) => state[key]);
  const sessionLabel = useUserStore(({ user }) => user.shop?.[key]);
  const language = useGlobalStore(({ state }) => state.language);
  return shopLabel({ state: { [key]: label }, userShop: { [key]: sessionLabel } }, key, (text) => translateText(text, language));
}
