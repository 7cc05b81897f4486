// The till has a navigation tree of its own beside the dashboard's, which the bundler would otherwise refuse.
process.env.EXPO_ROUTER_DISABLE_RN_NAVIGATION_CHECK = '1';

const config = require('expo/metro-config').getDefaultConfig(__dirname);

// The app's configuration is compiled in, so what it was made from belongs to the cache's key.
const { extra } = require('./app.config.js');
module.exports = { ...config, cacheVersion: `${config.cacheVersion}-${JSON.stringify(extra)}` };
