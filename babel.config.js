module.exports = (api) => ({
  presets: ['babel-preset-expo'],
  // The test runner knows no import() of its own.
  plugins: api.env('test') ? ['@babel/plugin-transform-dynamic-import'] : [],
});
