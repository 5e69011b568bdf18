/*
 * Checks how the outcome of adding a pass is derived on each platform: from the library's error
 * codes, or from the result of the Android activity. The native modules are mocked, while the pass
 * file is really written and read through `files`.
 */
import { startActivityAsync } from 'expo-intent-launcher';
import WalletManager from 'react-native-wallet-manager';
import { files } from '@/platform/files/files';
import { system } from '@/platform/system/system';
import { wallet } from './wallet';

jest.mock('react-native-wallet-manager', () => ({ __esModule: true, default: { addPassFromUrl: jest.fn() } }));
jest.mock('expo-intent-launcher', () => ({ startActivityAsync: jest.fn(), ResultCode: { Success: -1 } }));
jest.mock('expo-file-system/legacy', () => ({
  getContentUriAsync: async (uri: string) => uri.replace('file:', 'content:'),
}));

// Known codes become outcomes. An unknown code such as `INVALID_PASS` must reach the caller as an
// error, which the test turns back into its code.
test.each([
  [undefined, 'added'],
  ['USER_CANCELLED', 'declined'],
  ['PASS_ALREADY_EXISTS', 'there'],
  ['INVALID_PASS', 'INVALID_PASS'],
])('the result "%s" of a pass means "%s"', async (code, outcome) => {
  jest.mocked(WalletManager.addPassFromUrl).mockImplementation(async () => {
    if (code) throw Object.assign(new Error(code), { code });
    return true;
  });
  expect(await wallet.addPass('').catch((failure) => failure.code)).toBe(outcome);
});

test("Android's wallet gets the type and a readable address of the pass file", async () => {
  jest.replaceProperty(system, 'isAndroid', true);
  // 0 differs from the mocked `Success` of -1, so the pass counts as declined.
  jest.mocked(startActivityAsync).mockResolvedValue({ resultCode: 0 });
  expect(await wallet.addPass('UEs=')).toBe('declined');
  const [, { data = '', type } = {}] = jest.mocked(startActivityAsync).mock.lastCall ?? [];
  expect(type).toBe('application/vnd.apple.pkpass');
  expect(data).toMatch(/^content:/);
  // Reading the file after `addPass` has returned also proves that it wasn't deleted.
  expect(await files.read(data.replace('content:', 'file:'), 'base64')).toBe('UEs=');
});
