import { useLayoutEffect, useState } from 'react';
import { fromHsl, parseColor, toHsl } from '@/lib/look/colour';
import { exchange, parseJson } from '@/lib/net/http';
import type { PosThemeId } from '@/lib/shop/themeIds';
import { readValue, writeValue } from '@/platform/storage/keyValue';
import { PosAlerts, showShortToast } from '@/pos/data/alerts';
import apiRoot from '@/pos/data/apiRoot';
import type { PosResponse } from '@/pos/data/request';
import { setActivePrimary, setActiveTheme } from '@/pos/theme/active';
import { softAccentOf } from '@/pos/theme/fills';
import { applyThemeFonts } from '@/pos/theme/fonts';
import { getPosTheme, resolvePosThemeId } from '@/pos/theme/themes';
import { type PosGlobalState, type PosShopLook, useGlobalStore } from './globalState';
import { ColorHelper } from './helpers';
import { useUserStore } from './session';
import { readTillColor, textColorOn, withTillColor } from './tillColor';

const KEY = 'pos-shop';

/** Stores the shop's record, such as its name, theme and taxes, so that the till can also start without a connection. */
export const ShopStores = {
  save: (look: PosShopLook) => writeValue(KEY, JSON.stringify(look)).catch(() => {}),
  read: async (): Promise<PosShopLook> => {
    try {
      return JSON.parse((await readValue(KEY)) ?? '{}');
    } catch {
      return {};
    }
  },
};

const darkened = (color: string): string => {
  const channels = parseColor(color);
  if (!channels) return color;
  const { l, ...hue } = toHsl(channels);
  return fromHsl({ ...hue, l: Math.max(0, l - 0.2) });
};

let lastApplied: { shop?: string | null; theme?: PosThemeId } = {};

function applyTheme(themeId: PosThemeId | undefined, primary: string) {
  const theme = getPosTheme(themeId);
  applyThemeFonts(theme.fontSet);
  setActiveTheme(theme, primary);
  return theme;
}

export function applyLook(look: PosShopLook, tillColor?: string) {
  const themeId = resolvePosThemeId(look.pos_theme, lastApplied.shop === look.shop_username ? lastApplied.theme : undefined);
  lastApplied = { shop: look.shop_username, theme: themeId };
  const main = look.main_color || '#4945FF';
  const dark = look.second_color || '#111040';
  const theme = applyTheme(themeId, tillColor ?? main);
  const { getState, getInitialState } = useGlobalStore;
  const state: PosGlobalState = {
    ...getInitialState().state,
    ...look,
    shop_type: useUserStore.getState().user.shop?.shop_type || look.shop_type,
    main_color: main,
    dark_color: dark,
    dark_color_rgb: `rgba(${ColorHelper.hexToRgbNew(dark.slice(1))}, 0)`,
    color: { primary: main, secondary: softAccentOf(main), dark: darkened(main), basic: textColorOn(main) },
    language: getState().state.language,
    theme,
  };
  getState().setState(withTillColor(state, tillColor));
}

/** The fields to take from the session. Without the taxes and the currency, the till would show wrong totals. */
const SESSION_LOOK_FIELDS = [
  'shop_username',
  'shop_name',
  'shop_type',
  'shop_currency',
  'tax_rate',
  'tax_inclusive',
  'tax_label',
  'service_charge_rate',
  'service_charge_taxable',
];

/** Applies the default look. Call this if nobody is signed in, or if the look of `shop` is not known yet. */
export function applyDefaultLook(tillColor?: string, shop?: PosShopLook | null) {
  const { getState } = useGlobalStore;
  const { language } = getState().state;
  lastApplied = {};
  getState().clearState();
  const sessionFields = Object.entries(shop ?? {}).filter(
    ([name, value]) => SESSION_LOOK_FIELDS.includes(name) && value !== null,
  );
  const defaultState: PosGlobalState = { ...getState().state, ...Object.fromEntries(sessionFields) };
  const theme = applyTheme(undefined, tillColor ?? defaultState.main_color);
  getState().setState(withTillColor({ ...defaultState, language, theme }, tillColor));
}

/** Returns the username of the till's shop, or an empty text. */
const appliedShop = () => useGlobalStore.getState().state.shop_username;

/** `status` is false if the back end does not let the shop use the till. */
type ShopResponse = PosResponse<PosShopLook>;
const MAY_OPEN: ShopResponse = { status: true };

// The till has the default look until the look of the shop is known.
useGlobalStore.subscribe(({ state }) => setActivePrimary(state.color.primary));
applyDefaultLook();

/** Throws if the back end neither accepted nor refused the request, for example if a proxy sent an error page. */
async function fetchLook(username: string): Promise<ShopResponse> {
  const { response, text } = await exchange(`${apiRoot.API_URL}api/shops/username/pos/${encodeURIComponent(username)}`);
  const data = parseJson(text) as ShopResponse;
  const isFromBackEnd = response.ok || PosAlerts.isServerRejection({ response: { status: response.status, data } });
  if (!isFromBackEnd || typeof data.status !== 'boolean') throw new Error(`No look of the shop: ${response.status}`);
  return data;
}

/** If the shop's look has not arrived after this time, the till opens without it. */
const LOOK_TIMEOUT_MS = 8000;

type LookState = {
  /** Undefined while the till waits for a look. */
  response?: ShopResponse;
  retry: () => void;
};

/** Applies the look of the signed-in shop: first the stored look, then the look from the back end. */
export function useShopLook(isSessionKnown: boolean): LookState {
  const session = useUserStore(({ user }) => user);
  // If the same shop opens the till again, the till need not wait for the look.
  const [response, setResponse] = useState(() => (appliedShop() === session.shop?.shop_username ? MAY_OPEN : undefined));
  const [attempt, setAttempt] = useState(0);

  // Send the request before the first paint, because the first screen waits for its response.
  // biome-ignore lint/correctness/useExhaustiveDependencies: `retry` changes `attempt` to run this effect again
  useLayoutEffect(() => {
    if (!isSessionKnown) return;
    let isCurrent = true;
    const openTill = () => setResponse((known) => known ?? MAY_OPEN);
    const openWithoutLook = () => {
      showShortToast('Please check your connection and try again.');
      openTill();
    };
    const timeout = setTimeout(openWithoutLook, LOOK_TIMEOUT_MS);

    const loadLook = async (username?: string | null) => {
      const request = username ? fetchLook(username).catch(() => null) : null;
      const [storedLook, tillColor] = await Promise.all([ShopStores.read(), readTillColor()]);
      if (!isCurrent) return;
      if (!request) {
        // Nobody is signed in.
        clearTimeout(timeout);
        applyDefaultLook(tillColor);
        return setResponse(MAY_OPEN);
      }
      const isStoredShop = storedLook.shop_username === username;
      if (isStoredShop) {
        if (appliedShop() !== username) applyLook(storedLook, tillColor);
        openTill();
      } else if (appliedShop() !== username) {
        // Remove the look of the previous shop at once, also without a connection.
        applyDefaultLook(tillColor, session.shop);
      }
      const lookResponse = await request;
      // Another user may have signed in during the request.
      if (!isCurrent) return;
      clearTimeout(timeout);
      if (!lookResponse) return openWithoutLook();
      if (lookResponse.data && !(isStoredShop && JSON.stringify(lookResponse.data) === JSON.stringify(storedLook))) {
        applyLook(lookResponse.data, tillColor);
        if (lookResponse.status) ShopStores.save(lookResponse.data);
      }
      setResponse(lookResponse.status ? MAY_OPEN : lookResponse);
    };
    loadLook(session.shop?.shop_username);
    return () => {
      isCurrent = false;
      clearTimeout(timeout);
    };
  }, [isSessionKnown, session, attempt]);

  return { response, retry: () => setAttempt((count) => count + 1) };
}
