const till = `${__dirname}/src/pos/`;

module.exports = (api) => ({
  presets: ['babel-preset-expo'],
  // The test runner knows no import() of its own.
  plugins: api.env('test') ? ['@babel/plugin-transform-dynamic-import'] : [],
  overrides: [
    {
      // The till's elements pass through its phrase table. (A function: the bundler also asks without a file.)
      test: (file) => !!file?.startsWith(till),
      presets: [['babel-preset-expo', { jsxImportSource: '@/pos/language' }]],
    },
  ],
});
