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
  // Packages with ES modules or TypeScript must be transformed. Most packages have them, so this lists only the exceptions.
  transformIgnorePatterns: [
    '/node_modules/(react|react-dom|react-test-renderer|scheduler|rxjs|@babel|typescript|react-native-reanimated/plugin|react-native-worklets/plugin)/',
  ],
  testPathIgnorePatterns: ['/node_modules/', '<rootDir>/e2e/'],
  modulePathIgnorePatterns: ['<rootDir>/(dist|dist-\\w+|releases|ios|android)/'],
};
