/** Where the shop back end lives. Left empty, the app talks to the server that served it (browser) or to this computer (phone). */
const server = (process.env.KORVANTA_SERVER ?? '').replace(/\/+$/, '');

/** @type {import('expo/config').ExpoConfig} */
module.exports = {
  name: 'Korvanta',
  slug: 'korvanta',
  version: '1.0.0',
  scheme: 'korvanta',
  orientation: 'default',
  userInterfaceStyle: 'automatic',
  android: { package: 'app.korvanta.shop' },
  web: { bundler: 'metro', output: 'single' },
  plugins: [['expo-router', { root: './src/routes', asyncRoutes: { web: true, default: 'development' } }]],
  extra: {
    baseApiUrl: server,
    apiBaseUrl: server && `${server}/api/`,
    googleWebClientId: process.env.KORVANTA_GOOGLE_CLIENT_ID ?? '',
  },
};
