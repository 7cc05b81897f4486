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
import { basicOn, inTillColor, readTillColor } from './tillColor';

const KEY = 'pos-shop';

/** Stores the shop's look (names, theme and colours) on the device, so that the till can also start without a connection. */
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

const dimmed = (color: string): string => {
  const channels = parseColor(color);
  if (!channels) return color;
  const { l, ...hue } = toHsl(channels);
  return fromHsl({ ...hue, l: Math.max(0, l - 0.2) });
};

/** The shop whose look was applied last, and the theme of this shop. */
let shown: { shop?: string | null; theme?: PosThemeId } = {};

function wear(themeId: PosThemeId | undefined, primary: string) {
  const theme = getPosTheme(themeId);
  applyThemeFonts(theme.fontSet);
  setActiveTheme(theme, primary);
  return theme;
}

/** Applies the shop's theme and colours to the till. */
export function wearLook(look: PosShopLook, tillColor?: string) {
  const themeId = resolvePosThemeId(look.pos_theme, shown.shop === look.shop_username ? shown.theme : undefined);
  shown = { shop: look.shop_username, theme: themeId };
  const main = look.main_color || '#4945FF';
  const dark = look.second_color || '#111040';
  const theme = wear(themeId, tillColor ?? main);
  const { getState, getInitialState } = useGlobalStore;
  const state: PosGlobalState = {
    ...getInitialState().state,
    ...look,
    shop_type: useUserStore.getState().user.shop?.shop_type || look.shop_type,
    main_color: main,
    dark_color: dark,
    dark_color_rgb: `rgba(${ColorHelper.hexToRgbNew(dark.slice(1))}, 0)`,
    color: { primary: main, secondary: softAccentOf(main), dark: dimmed(main), basic: basicOn(main) },
    language: getState().state.language,
    theme,
  };
  getState().setState(inTillColor(state, tillColor));
}

/** The fields to take from the session. Without the taxes and the currency, the till would show wrong totals. */
const IN_SESSION = [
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
export function wearNoLook(tillColor?: string, shop?: PosShopLook | null) {
  const { getState } = useGlobalStore;
  const { language } = getState().state;
  shown = {};
  getState().clearState();
  const sessionFields = Object.entries(shop ?? {}).filter(([name, value]) => IN_SESSION.includes(name) && value !== null);
  const plain: PosGlobalState = { ...getState().state, ...Object.fromEntries(sessionFields) };
  const theme = wear(undefined, tillColor ?? plain.main_color);
  getState().setState(inTillColor({ ...plain, language, theme }, tillColor));
}

/** Returns the username of the till's shop, or an empty text. The till can still have the default look. */
const wornFor = () => useGlobalStore.getState().state.shop_username;

type ShopResponse = PosResponse<PosShopLook>;
const OPEN: ShopResponse = { status: true };

// The till starts in the default look, until the look of the shop is known.
useGlobalStore.subscribe(({ state }) => setActivePrimary(state.color.primary));
wearNoLook();

/** Throws if the response is neither an acceptance nor a refusal by the back end, such as the error page of a proxy. */
async function fetchLook(username: string): Promise<ShopResponse> {
  const { response, text } = await exchange(`${apiRoot.API_URL}api/shops/username/pos/${encodeURIComponent(username)}`);
  const data = parseJson(text) as ShopResponse;
  const decided = response.ok || PosAlerts.isServerRejection({ response: { status: response.status, data } });
  if (!decided || typeof data.status !== 'boolean') throw new Error(`No look of the shop: ${response.status}`);
  return data;
}

/** If the shop's look has not arrived after this time, the till opens without it. */
const PATIENCE_MS = 8000;

/**
 * Applies the look of the signed-in shop: first the stored look, then the look from the back end. `response` is undefined until
 * the till may open. Its `status` is false if the back end does not let the shop use the till.
 */
export function useShopLook(signedInKnown: boolean): { response?: ShopResponse; askAgain: () => void } {
  const session = useUserStore(({ user }) => user);
  // If the same shop opens the till again, the till need not wait for the look.
  const [response, setResponse] = useState(() => (wornFor() === session.shop?.shop_username ? OPEN : undefined));
  const [question, setQuestion] = useState(0);

  // Send the request before the first paint, because the first screen waits for its response.
  // biome-ignore lint/correctness/useExhaustiveDependencies: `question` changes to ask again
  useLayoutEffect(() => {
    if (!signedInKnown) return;
    let current = true;
    const openAnyhow = () => setResponse((known) => known ?? OPEN);
    const goOnAlone = () => {
      showShortToast('Please check your connection and try again.');
      openAnyhow();
    };
    const patience = setTimeout(goOnAlone, PATIENCE_MS);

    const dress = async (username?: string | null) => {
      const request = username ? fetchLook(username).catch(() => null) : null;
      const [stored, tillColor] = await Promise.all([ShopStores.read(), readTillColor()]);
      if (!current) return;
      if (!request) {
        // Nobody is signed in.
        clearTimeout(patience);
        wearNoLook(tillColor);
        return setResponse(OPEN);
      }
      const known = stored.shop_username === username;
      if (known) {
        if (wornFor() !== username) wearLook(stored, tillColor);
        openAnyhow();
      } else if (wornFor() !== username) {
        // Remove the look of the previous shop at once, also without a connection.
        wearNoLook(tillColor, session.shop);
      }
      const fresh = await request;
      // Another user may have signed in during the request.
      if (!current) return;
      clearTimeout(patience);
      if (!fresh) return goOnAlone();
      if (fresh.data && !(known && JSON.stringify(fresh.data) === JSON.stringify(stored))) {
        wearLook(fresh.data, tillColor);
        if (fresh.status) ShopStores.save(fresh.data);
      }
      setResponse(fresh.status ? OPEN : fresh);
    };
    dress(session.shop?.shop_username);
    return () => {
      current = false;
      clearTimeout(patience);
    };
  }, [signedInKnown, session, question]);

  return { response, askAgain: () => setQuestion((count) => count + 1) };
}
