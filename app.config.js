const { copyFileSync, mkdirSync } = require('node:fs');
const { AndroidConfig, withAndroidManifest, withDangerousMod } = require('expo/config-plugins');

/** The address of the back end. If the address is empty, `localServer` finds one when the app runs. */
const server = (process.env.KORVANTA_SERVER ?? '').replace(/\/+$/, '');

/** The upright fonts on phones. Browsers have their own list in src/platform/views/fonts.web.ts. */
const fonts = [
  'geist/400Regular/Geist_400Regular',
  'geist/600SemiBold/Geist_600SemiBold',
  'geist/700Bold/Geist_700Bold',
  'hanken-grotesk/600SemiBold/HankenGrotesk_600SemiBold',
  'hanken-grotesk/700Bold/HankenGrotesk_700Bold',
  'inter/400Regular/Inter_400Regular',
  'inter/600SemiBold/Inter_600SemiBold',
  'plus-jakarta-sans/400Regular/PlusJakartaSans_400Regular',
  'plus-jakarta-sans/500Medium/PlusJakartaSans_500Medium',
  'plus-jakarta-sans/600SemiBold/PlusJakartaSans_600SemiBold',
  'plus-jakarta-sans/700Bold/PlusJakartaSans_700Bold',
].map((file) => `./node_modules/@expo-google-fonts/${file}.ttf`);

/** Whether to build the till as a separate app. A phone can have both apps installed. */
const isTill = process.env.EXPO_PUBLIC_APP === 'till';

/** Only the dashboard finds the location of the shop, chooses pictures and shows system notifications. */
const dashboardPermissions = [
  'ACCESS_COARSE_LOCATION',
  'ACCESS_FINE_LOCATION',
  'READ_EXTERNAL_STORAGE',
  'WRITE_EXTERNAL_STORAGE',
  'POST_NOTIFICATIONS',
];

/** Libraries request these permissions, but the app does not need them. */
const unusedPermissions = [
  'SYSTEM_ALERT_WINDOW',
  // Restores scheduled notifications after a restart of the phone. The app schedules none.
  'RECEIVE_BOOT_COMPLETED',
  'USE_BIOMETRIC',
  'USE_FINGERPRINT',
  ...(isTill ? dashboardPermissions : []),
];

const withScanners = (config) =>
  withAndroidManifest(config, (mod) => {
    // Without `navigation`, Android restarts the screen of the app when a scanner with arrow keys connects.
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults).$;
    const changes = activity['android:configChanges'];
    if (!changes.includes('navigation')) activity['android:configChanges'] = `${changes}|navigation`;
    return mod;
  });

/** The italic fonts. React Native finds an italic font by the ending "_italic", but the packages write "_Italic". */
const italics = [
  'geist/400Regular_Italic/Geist',
  'inter/400Regular_Italic/Inter',
  'plus-jakarta-sans/400Regular_Italic/PlusJakartaSans',
];
const withItalics = (config) =>
  withDangerousMod(config, [
    'android',
    (mod) => {
      const folder = `${mod.modRequest.platformProjectRoot}/app/src/main/assets/fonts`;
      mkdirSync(folder, { recursive: true });
      for (const file of italics)
        copyFileSync(
          `${mod.modRequest.projectRoot}/node_modules/@expo-google-fonts/${file}_400Regular_Italic.ttf`,
          `${folder}/${file.split('/').at(-1)}_400Regular_italic.ttf`,
        );
      return mod;
    },
  ]);

const INK = '#12142B';
const mark = './assets/images/korvanta-icon.png';

/** @type {import('expo/config').ExpoConfig} */
module.exports = {
  name: isTill ? 'Korvanta POS' : 'Korvanta',
  slug: 'korvanta',
  version: '1.0.0',
  scheme: isTill ? 'korvanta-pos' : 'korvanta',
  orientation: 'default',
  userInterfaceStyle: 'automatic',
  icon: './assets/images/app-icon.png',
  primaryColor: '#4945FF',
  android: {
    package: isTill ? 'app.korvanta.pos' : 'app.korvanta.shop',
    adaptiveIcon: {
      foregroundImage: './assets/images/adaptive-icon.png',
      monochromeImage: './assets/images/adaptive-icon.png',
      backgroundColor: INK,
    },
    blockedPermissions: unusedPermissions.map((name) => `android.permission.${name}`),
    // Push messages need the project file of a cloud messaging account. The till receives no push messages.
    googleServicesFile: (!isTill && process.env.KORVANTA_GOOGLE_SERVICES) || undefined,
  },
  web: { bundler: 'metro', output: 'single', favicon: mark },
  plugins: [
    ['expo-router', { root: process.env.KORVANTA_ROUTES ?? './src/routes', asyncRoutes: { web: true, default: 'development' } }],
    [
      'expo-splash-screen',
      { image: mark, imageWidth: 112, backgroundColor: '#F3F4F8', dark: { image: mark, backgroundColor: '#0E1116' } },
    ],
    ['expo-notifications', { icon: './assets/images/notification.png', color: '#4945FF', defaultChannel: 'orders' }],
    ['expo-font', { fonts }],
    ['expo-image-picker', { microphonePermission: false }],
    ['expo-camera', { microphonePermission: false, recordAudioAndroid: false }],
    ['expo-location', { isAndroidBackgroundLocationEnabled: false }],
    'expo-secure-store',
    withScanners,
    withItalics,
  ],
  extra: {
    baseApiUrl: server,
    apiBaseUrl: server && `${server}/api/`,
    googleWebClientId: process.env.KORVANTA_GOOGLE_CLIENT_ID ?? '',
  },
};
