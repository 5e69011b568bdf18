const preset = require('jest-expo/jest-preset');
const { ahead } = require('./tools/testTime');
const babel = Object.entries(preset.transform).find(([pattern]) => pattern.includes('[jt]sx'))[1];

module.exports = {
  preset: 'jest-expo',
  setupFiles: ['./jest.setup.js'],
  resolver: 'react-native-worklets/jest/resolver.js',
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/app/$1' },
  testTimeout: 30000,
  fakeTimers: { now: Date.now() + ahead },
  transform: { ...preset.transform, '\\.mjs$': babel },
  // Packages that ship ES modules or TypeScript must be transformed, and most do: so these are the few that need not be.
  transformIgnorePatterns: [
    '/node_modules/(react|react-dom|react-test-renderer|scheduler|rxjs|@babel|typescript|react-native-reanimated/plugin|react-native-worklets/plugin)/',
  ],
  testPathIgnorePatterns: ['/node_modules/', '<rootDir>/e2e/'],
  modulePathIgnorePatterns: ['<rootDir>/(dist|dist-\\w+|releases|ios|android)/'],
};
