// The bundler keeps one of the two (scripts/build.mjs).
if (process.env.EXPO_PUBLIC_APP === 'till') require('./src/pos/till');
else require('expo-router/entry');
