// The till has a navigation tree of its own beside the dashboard's, which the bundler would otherwise refuse.
process.env.EXPO_ROUTER_DISABLE_RN_NAVIGATION_CHECK = '1';

const config = require('expo/metro-config').getDefaultConfig(__dirname);

// The app's configuration, and which of the two apps it is, are compiled in: both belong to the cache's key.
const { extra } = require('./app.config.js');
module.exports = {
  ...config,
  cacheVersion: `${config.cacheVersion}-${JSON.stringify(extra)}${process.env.EXPO_PUBLIC_APP ?? ''}${process.env.EXPO_PUBLIC_GALLERY ?? ''}`,
};
