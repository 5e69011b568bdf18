module.exports = (api) => ({
  presets: ['babel-preset-expo'],
  // Tests mock modules, which only works if imports run in the written order.
  plugins: api.env('test') ? [] : ['./tools/metro/lateImports'],
});
