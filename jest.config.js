// Days are read in the phone's own zone: that of our shops, wherever the tests run.
process.env.TZ = 'Asia/Jakarta';

/** Unit and screen tests, as the Android app sees the code. */
module.exports = {
  preset: 'jest-expo/android',
  resolver: 'react-native-worklets/jest/resolver.js',
  testMatch: ['<rootDir>/{src,sample-shop,scripts}/**/*.test.{ts,tsx,js}'],
  transform: { '\\.mjs$': 'babel-jest' },
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  setupFilesAfterEnv: ['<rootDir>/src/testing/setup.ts'],
};
