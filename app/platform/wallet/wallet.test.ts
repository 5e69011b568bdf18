import WalletManager from 'react-native-wallet-manager';
import { wallet } from './wallet';

jest.mock('react-native-wallet-manager', () => ({ __esModule: true, default: { addPassFromUrl: jest.fn() } }));

test.each([
  [undefined, 'added'],
  ['USER_CANCELLED', 'declined'],
  ['RESULT_CANCELED', 'declined'],
  ['PASS_ALREADY_EXISTS', 'there'],
  ['INVALID_PASS', 'INVALID_PASS'],
])('a pass that ends with %s is %s', async (code, outcome) => {
  jest.mocked(WalletManager.addPassFromUrl).mockImplementation(async () => {
    if (code) throw Object.assign(new Error(code), { code });
    return true;
  });
  expect(await wallet.addPass('').catch((failure) => failure.code)).toBe(outcome);
});
