import { create } from 'zustand';
import type { AppLocale } from '@/lib/texts';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { CLASSIC } from '@/pos/theme/themes';

export type Texts<Key extends string> = Partial<Record<Key, string | null>>;

/** Fields of the shop's public record. The record has more fields, such as the tax rate. */
export type PosShopLook = {
  id?: number;
  shop_id?: number;
  location_village_id?: number | null;
  modules?: unknown;
  is_multivendor?: unknown;
} & Texts<'shop_username' | 'shop_name' | 'shop_type' | 'shop_currency' | 'pos_theme' | 'main_color' | 'second_color'> &
  Texts<
    'tax_label' | 'shop_address' | 'timezone' | 'shop_phone' | 'shop_email' | 'shop_bio' | 'shop_instagram' | 'shop_facebook'
  > &
  Texts<'shop_logo_url_s3' | 'shop_logo_full_url_s3'> &
  Texts<'shop_profile_picture_s3' | 'shop_cover_image' | 'shop_cover_image_s3'> &
  Texts<'pass_label' | 'holder_label' | 'checkin_label' | 'resource_label' | 'attendee_label'>;

/** The shop's record and colours, after the settings of this till were applied. */
export type PosGlobalState = PosShopLook & {
  main_color: string;
  dark_color: string;
  light_color: string;
  grey_color: string;
  /** The dark colour, fully transparent. */
  dark_color_rgb?: string;
  /** `basic` is for texts on `primary`. `primary_rgb` is `primary`, fully transparent. */
  color: { primary: string; primary_rgb?: string; secondary: string; dark: string; basic: string };
  theme?: PosTheme;
  language?: AppLocale;
};

const NO_SHOP: PosGlobalState = {
  shop_username: '',
  shop_address: '',
  shop_name: '',
  shop_logo_url_s3: '',
  shop_logo_full_url_s3: '',
  main_color: '#4945FF',
  dark_color: '#111040',
  light_color: '#FCFCFC',
  grey_color: '#F5F5F5',
  color: { primary: '#4945FF', secondary: '#FCFCFC', dark: '#111040', basic: 'white' },
  theme: CLASSIC,
};

type GlobalStore = { state: PosGlobalState; setState: (state: PosGlobalState) => void; clearState: () => void };
export const useGlobalStore = create<GlobalStore>((set) => ({
  state: NO_SHOP,
  setState: (state) => set({ state }),
  clearState: () => set({ state: NO_SHOP }),
}));

export const useThemeTokens = (): PosTheme => useGlobalStore(({ state }) => state.theme) ?? CLASSIC;
