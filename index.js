// A release contains only one of these two `require` calls.
if (process.env.EXPO_PUBLIC_APP === 'till') require('./src/pos/till');
else require('expo-router/entry');
