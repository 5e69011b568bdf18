const { ahead, shiftDate } = require('./tools/testTime');

shiftDate(ahead);

require('react-native-gesture-handler/jestSetup');

// Phones crash on text outside of a text component, such as the 0 of `{count && <Label />}`. This makes such a test fail.
jest.mock('@testing-library/react-native', () => {
  const library = jest.requireActual('@testing-library/react-native');
  const render = (element, options) =>
    library.render(element, { unstable_validateStringsRenderedWithinText: true, ...options });
  // The library replaces its `screen` after each render, so inherit the property instead of copying it.
  return Object.create(library, { render: { value: render } });
});
jest.mock('@gorhom/bottom-sheet', () => require('@/ui/sheets/base/testing/bottomSheet'));
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('react-native-keyboard-controller', () => require('react-native-keyboard-controller/jest'));
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('@react-native-community/netinfo', () => {
  const mock = require('@react-native-community/netinfo/jest/netinfo-mock.js');
  // Calls a new listener at once, as phones do.
  mock.addEventListener.mockImplementation((tell) => {
    tell({ type: 'cellular', isConnected: true });
    return jest.fn();
  });
  return { __esModule: true, ...mock, default: mock.default ?? mock };
});
jest.mock('expo-video', () => require('@/platform/testing/players').expoVideo);
jest.mock('expo-audio', () => require('@/platform/testing/players').expoAudio);
jest.mock('expo-crypto', () => {
  const { createHash, randomUUID } = require('node:crypto');
  const digestStringAsync = async (_algorithm, text) => createHash('sha1').update(text).digest('hex');
  return { CryptoDigestAlgorithm: {}, digestStringAsync, randomUUID };
});
jest.mock('react-native-webview', () => {
  const { View } = require('react-native');
  return { __esModule: true, default: View, WebView: View };
});
jest.mock('react-native-maps', () => {
  const { View } = require('react-native');
  return { __esModule: true, default: (props) => <View {...props} />, Marker: (props) => <View {...props} /> };
});
jest.mock('@react-native-firebase/crashlytics', () => ({
  getCrashlytics: jest.fn(),
  log: jest.fn(),
  recordError: jest.fn(),
  crash: jest.fn(),
  setUserId: jest.fn(async () => null),
  setAttribute: jest.fn(async () => null),
}));
jest.mock('@react-native-firebase/remote-config', () => ({
  getRemoteConfig: jest.fn(() => ({})),
  fetchAndActivate: jest.fn(async () => true),
  getAll: jest.fn(() => ({})),
}));
jest.mock('@react-native-firebase/perf', () => ({
  getPerformance: () => ({}),
  httpMetric: jest.fn(),
  trace: jest.fn(),
}));
jest.mock('react-native-wallet-manager', () => ({ canAddPasses: jest.fn(async () => false) }));
jest.mock('react-native-file-viewer-turbo', () => ({ open: jest.fn(async () => {}) }));
jest.mock('@kingstinct/react-native-healthkit', () => ({}));
jest.mock('react-native-health-connect', () => ({}));
