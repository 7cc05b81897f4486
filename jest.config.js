const { transformIgnorePatterns } = require('jest-expo/android/jest-preset');

// Days are read in the phone's own zone: that of our shops, wherever the tests run, unless another is asked for.
process.env.TZ = process.env.PHONE_ZONE ?? 'Asia/Jakarta';

/** Unit and screen tests, as the Android app sees the code. */
module.exports = {
  preset: 'jest-expo/android',
  resolver: 'react-native-worklets/jest/resolver.js',
  testMatch: ['<rootDir>/{src,sample-shop,scripts}/**/*.test.{ts,tsx,js}'],
  transform: { '\\.mjs$': 'babel-jest' },
  // These packages come as modules only.
  transformIgnorePatterns: transformIgnorePatterns.map((pattern) =>
    pattern.replace('.pnpm|', '.pnpm|@shopify|marked|htmlparser2|dom(?:handler|utils|elementtype|-serializer)|entities|'),
  ),
  testTimeout: 60_000,
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  setupFilesAfterEnv: ['<rootDir>/src/testing/setup.ts'],
};
