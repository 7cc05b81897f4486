// The till uses React Navigation without Expo's router. Without this variable, the bundler refuses React Navigation.
process.env.EXPO_ROUTER_DISABLE_RN_NAVIGATION_CHECK = '1';

const config = require('expo/metro-config').getDefaultConfig(__dirname);

/** Large modules that libraries load when the app starts, and the smaller modules that replace them. */
const LIGHTER = {
  // React Native draws with its new renderer, but would also load the old renderer, for functions such as `findNodeHandle`.
  '/Renderer/shims/ReactNative': '/Renderer/shims/ReactFabric',
  // The app does not use the experimental stack of the router.
  '/layouts/experimental-stack': '/layouts/experimental-stack/index.web',
};

/** Whether to build the empty page with which `npm run bench` compares the app. */
const isEmptyPage = !!process.env.KORVANTA_ROUTES;

const { extra } = require('./app.config.js');
const publicVariables = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));

module.exports = {
  ...config,
  transformer: {
    ...config.transformer,
    async getTransformOptions(entries, options, dependenciesOf) {
      const { transform } = await config.transformer.getTransformOptions(entries, options, dependenciesOf);
      // Run a module when it is first used, not when it is imported, so that less code runs at the start.
      const inlineRequires = !isEmptyPage && options.platform === 'android';
      return { transform: { ...transform, inlineRequires } };
    },
  },
  resolver: {
    ...config.resolver,
    resolveRequest(context, name, platform) {
      const heavy = Object.keys(LIGHTER).find((end) => name.endsWith(end));
      return context.resolveRequest(context, heavy ? name.replace(heavy, LIGHTER[heavy]) : name, platform);
    },
  },
  // The compiled code contains these values, so a change must invalidate the cache.
  cacheVersion: `${config.cacheVersion}-${JSON.stringify([extra, publicVariables])}`,
};
