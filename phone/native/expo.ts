import appConfig from '../../app.config.js';
import type { Device, Notice } from './device';
import type { ExpoClasses } from './expoClasses';
import { fileSystem } from './files';
import { fetchModule, SHOP } from './network';

const nothing = () => {};
const later = async () => {};
const ALLOWED = { status: 'granted', granted: true, canAskAgain: true, expires: 'never' };

/** Expo reads this property of each module that has views. */
const VIEWS = { ViewPrototypes: {} };

export const expoModules = (classes: ExpoClasses, device: Device) => ({
  ExponentConstants: {
    manifest: JSON.stringify({
      ...appConfig,
      extra: { ...appConfig.extra, baseApiUrl: SHOP, apiBaseUrl: `${SHOP}/api/` },
    }),
    executionEnvironment: 'bare',
    appOwnership: null,
    name: undefined,
  },
  ExpoFetchModule: fetchModule(classes, device),
  FileSystem: fileSystem(classes, device),
  ExpoSecureStore: {
    getValueWithKeyAsync: async (key: string) => device.secrets[key] ?? null,
    async setValueWithKeyAsync(value: string, key: string) {
      device.secrets[key] = value;
    },
    async deleteValueWithKeyAsync(key: string) {
      delete device.secrets[key];
    },
  },
  ExpoLinking: { getLinkingURL: () => device.link },
  ExpoSharing: {
    isAvailableAsync: undefined,
    async shareAsync(url: string, { mimeType }: { mimeType: string }) {
      device.shared.push({ url, mimeType });
    },
  },
  ExpoClipboard: {
    async setStringAsync(text: string) {
      device.clipboard = text;
      return true;
    },
  },

  // ---- notifications
  ExpoNotificationPermissionsModule: { getPermissionsAsync: async () => ALLOWED },
  ExpoPushTokenManager: {
    getDevicePushTokenAsync: async () => device.pushToken,
    async unregisterForNotificationsAsync() {
      device.pushToken += ', later';
    },
  },
  ExpoNotificationChannelManager: { setNotificationChannelAsync: async () => null },
  ExpoNotificationsHandlerModule: {},
  ExpoNotificationScheduler: {
    async scheduleNotificationAsync(identifier: string, content: Notice) {
      device.notifications.push(content);
      return identifier;
    },
  },
  ExpoNotificationsEmitter: {
    getLastNotificationResponse: () => device.tap,
    clearLastNotificationResponse() {
      device.tap = null;
    },
  },
  NotificationsServerRegistrationModule: { getRegistrationInfoAsync: async () => null },
  ExpoBadgeModule: {},
  ExpoNotificationPresenter: {},
  ExpoNotificationChannelGroupManager: {},
  ExpoNotificationCategoriesModule: {},
  ExpoBackgroundNotificationTasksModule: {},
  ExpoTopicSubscriptionModule: {},

  // ---- appearance
  ExpoSplashScreen: {
    preventAutoHideAsync: async () => true,
    internalPreventAutoHideAsync: async () => true,
    internalMaybeHideAsync: async () => true,
    setOptions: nothing,
    hide: nothing,
  },
  ExpoFontLoader: { getLoadedFonts: () => [], loadAsync: later },
  ExpoFontUtils: {},
  ExpoAsset: { downloadAsync: async (url: string) => url },
  ExpoApplication: { applicationName: 'Korvanta', applicationId: '', nativeApplicationVersion: '1.0.0', nativeBuildVersion: '1' },
  ExpoUI: {
    ...VIEWS,
    isDynamicColorAvailable: true,
    SwitchDefaultIconSize: 16,
    ToggleButtonIconSize: 18,
    ToggleButtonIconSpacing: 8,
  },
  ExpoImage: { ...VIEWS, Image: class extends classes.SharedRef {} },
  ExpoCamera: {
    ...VIEWS,
    Picture: class extends classes.SharedRef {},
    isModernBarcodeScannerAvailable: true,
    Type: undefined,
    FlashMode: undefined,
  },
});
