import { isRecord } from '@/lib/net/http';
import { readJson, updateJson } from '@/platform/storage/jsonStore';

export const POS_CART_MODE_SETTING_KEY = 'pos_cart_mode_setting';
export const POS_CART_MODE_SERVER_FIRST = 'SERVER_FIRST';
export const POS_CART_MODE_LOCAL_FIRST = 'LOCAL_FIRST';
export type PosCartMode = typeof POS_CART_MODE_SERVER_FIRST | typeof POS_CART_MODE_LOCAL_FIRST;

/** The settings of this device. They are not sent to the back end. */
export type PosPerformanceSettings = {
  /** Whether the add-to-cart sheet waits until the back end has responded. For a booking or a pass, the sheet always waits. */
  cartMode: PosCartMode;
  /** Whether to retry failed cart lines when the page or the app is visible again, or the connection returns. */
  autoRetrySync: boolean;
  showProductDetailImage: boolean;
};

export const DEFAULT_POS_PERFORMANCE_SETTINGS: PosPerformanceSettings = {
  cartMode: POS_CART_MODE_SERVER_FIRST,
  autoRetrySync: true,
  showProductDetailImage: true,
};

/** Keeps unknown fields, which a newer version may have stored. */
export function normalizePosPerformanceSettings(input?: unknown): PosPerformanceSettings {
  const settings = isRecord(input) ? input : {};
  return {
    ...DEFAULT_POS_PERFORMANCE_SETTINGS,
    ...settings,
    cartMode: settings.cartMode === POS_CART_MODE_LOCAL_FIRST ? POS_CART_MODE_LOCAL_FIRST : POS_CART_MODE_SERVER_FIRST,
    autoRetrySync: settings.autoRetrySync !== false,
    showProductDetailImage: settings.showProductDetailImage !== false,
  };
}

export const loadPosPerformanceSettings = (): Promise<PosPerformanceSettings> =>
  readJson(POS_CART_MODE_SETTING_KEY).then(normalizePosPerformanceSettings, (error) => {
    console.debug('Failed to load POS performance settings', error);
    return normalizePosPerformanceSettings();
  });

/** Resolves to the new settings. If storing fails, calls `onFailure` and resolves to the defaults, changed by `patch`. */
export const savePosPerformanceSettings = (
  patch: Partial<PosPerformanceSettings> = {},
  onFailure?: () => void,
): Promise<PosPerformanceSettings> =>
  updateJson(POS_CART_MODE_SETTING_KEY, (stored) =>
    normalizePosPerformanceSettings({ ...normalizePosPerformanceSettings(stored), ...patch }),
  ).catch((error) => {
    console.debug('Failed to save POS performance settings', error);
    onFailure?.();
    return normalizePosPerformanceSettings(patch);
  });
