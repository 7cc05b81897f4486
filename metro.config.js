// The till has a navigation tree of its own beside the dashboard's, which the bundler would otherwise refuse.
process.env.EXPO_ROUTER_DISABLE_RN_NAVIGATION_CHECK = '1';

const config = require('expo/metro-config').getDefaultConfig(__dirname);

/** What libraries load with the app's start and never use here, and what of their own answers the same. */
const LIGHTER = {
  // The old renderer draws nothing any more, but is asked which view is meant. The one that draws knows it too.
  '/Renderer/shims/ReactNative': '/Renderer/shims/ReactFabric',
  // The router's experimental stack. In a browser, the usual one goes by that name.
  '/layouts/experimental-stack': '/layouts/experimental-stack/index.web',
};

/**
 * On the phone, a module runs when something of it is first used, not when a page names it: two fifths of the code that ran
 * until sign-in can wait. The empty page that the start is measured beside is built without.
 */
const inlineRequires = !process.env.KORVANTA_ROUTES;

// The app's configuration, and which of the two apps it is, are compiled in: both belong to the cache's key.
const { extra } = require('./app.config.js');
module.exports = {
  ...config,
  transformer: {
    ...config.transformer,
    async getTransformOptions(entries, options, dependenciesOf) {
      const { transform } = await config.transformer.getTransformOptions(entries, options, dependenciesOf);
      return { transform: { ...transform, inlineRequires: inlineRequires && options.platform === 'android' } };
    },
  },
  resolver: {
    ...config.resolver,
    resolveRequest(context, name, platform) {
      const heavy = Object.keys(LIGHTER).find((end) => name.endsWith(end));
      return context.resolveRequest(context, heavy ? name.replace(heavy, LIGHTER[heavy]) : name, platform);
    },
  },
  cacheVersion: `${config.cacheVersion}-${JSON.stringify(extra)}${process.env.EXPO_PUBLIC_APP ?? ''}${process.env.EXPO_PUBLIC_GALLERY ?? ''}`,
};
