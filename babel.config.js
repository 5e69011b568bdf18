module.exports = (api) => ({
  presets: ['babel-preset-expo'],
  // Tests replace modules, which they can only do in the order that is written.
  plugins: api.env('test') ? [] : ['./tools/metro/lateImports'],
});
