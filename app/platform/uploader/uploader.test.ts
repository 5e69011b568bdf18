import { keptRunning } from '@/platform/keptRunning/keptRunning';
import { isRestartHeld } from '@/platform/restart/holdRestart';
import { uploader } from './uploader';

const mockTask = { uploadAsync: jest.fn(), cancel: jest.fn() };
const mockFile = { exists: true };
jest.mock('expo-file-system', () => ({
  UploadType: {},
  File: class {
    exists = mockFile.exists;
    createUploadTask = () => mockTask;
  },
}));

test.each([
  ['answered', async () => ({ status: 200, body: '' })],
  ['failed', () => Promise.reject(new Error('No connection'))],
  ['cancelled', () => new Promise(() => {})],
])('an upload that has %s no longer keeps the app running', async (_how, send) => {
  const end = jest.fn();
  jest.spyOn(keptRunning, 'begin').mockReturnValue({ report: jest.fn(), end });
  mockTask.uploadAsync.mockImplementation(send);
  const upload = uploader
    .upload$({ url: 'https://api.example', method: 'PUT', uri: 'file:///a.jpg' })
    .subscribe({ error: () => undefined });
  expect(end).not.toHaveBeenCalled();
  expect(isRestartHeld()).toBe(true);
  await new Promise(setImmediate);
  upload.unsubscribe();
  expect(end).toHaveBeenCalledTimes(1);
  expect(isRestartHeld()).toBe(false);
});

test('an upload of a missing file fails before it reaches the phone, which could crash', () => {
  mockTask.uploadAsync.mockClear();
  jest.replaceProperty(mockFile, 'exists', false);
  const fail = jest.fn();
  uploader.upload$({ url: 'https://api.example', method: 'PUT', uri: 'file:///a.jpg' }).subscribe({ error: fail });
  expect(fail).toHaveBeenCalledTimes(1);
  expect(mockTask.uploadAsync).not.toHaveBeenCalled();
});
