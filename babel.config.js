const till = `${__dirname}/src/pos/`;

module.exports = (api) => ({
  presets: ['babel-preset-expo'],
  // Jest cannot run `import()` without this plugin.
  plugins: api.env('test') ? ['@babel/plugin-transform-dynamic-import'] : [],
  overrides: [
    {
      // `test` must be a function, because the bundler also loads this configuration without a file.
      test: (file) => !!file?.startsWith(till),
      // The till creates its JSX elements with `@/pos/language`, which translates their texts.
      presets: [['babel-preset-expo', { jsxImportSource: '@/pos/language' }]],
    },
  ],
});
