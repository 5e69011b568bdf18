import { crashLogger } from '@/core/errors/crashLogger';
import { safeGetItem, safeRemoveItem, safeSetItem } from '@/core/requests/safeStorage';
import { storage } from '@/platform/storage/storage';

jest.mock('@/core/errors/crashLogger', () => ({ crashLogger: { log: jest.fn(), recordError: jest.fn() } }));

test('storage errors are logged and not thrown', async () => {
  await safeSetItem('a', '1');
  expect(await safeGetItem('a')).toBe('1');
  await safeRemoveItem('a');
  expect(await safeGetItem('a')).toBeNull();
  expect(crashLogger.log).not.toHaveBeenCalled();

  const full = new Error('disk full');
  for (const operation of ['get', 'set', 'remove'] as const) jest.spyOn(storage, operation).mockRejectedValue(full);
  await safeSetItem('a', '1');
  expect(await safeGetItem('a')).toBeNull();
  await safeRemoveItem('a');
  expect(jest.mocked(crashLogger.log).mock.calls.flat()).toEqual([
    'Storage fail to set value for key: a',
    'Storage fail to get value for key: a',
    'Storage fail to renive key: a',
  ]);
  expect(crashLogger.recordError).toHaveBeenCalledWith(full);
});
