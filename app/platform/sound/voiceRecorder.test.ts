/*
 * Checks how `voiceRecorder` judges the different answers of a recorder's `stop`. The recorder and
 * `keepFile` are mocks, so nothing is recorded or copied.
 */
import { keepFile } from '@/platform/camera/keepFile';
import { openRecorder } from './openRecorder';
import { voiceRecorder } from './voiceRecorder';

jest.mock('./openRecorder', () => ({ openRecorder: jest.fn() }));
jest.mock('@/platform/camera/keepFile', () => ({ keepFile: jest.fn(async (uri) => ({ uri })) }));

const uri = 'file:///cache/Audio/recording.mp4';
/** Records with a recorder whose `stop` returns `answer`, which differs between the systems. */
const record = async (answer?: object) => {
  const recorder = { uri, record: jest.fn(), getStatus: () => ({ durationMillis: 0 }), stop: async () => answer };
  jest.mocked(openRecorder).mockResolvedValue(recorder as any);
  await voiceRecorder.start(jest.fn());
  return voiceRecorder.stop();
};

test('keeps a recording, and rejects one that was too short for Android', async () => {
  expect(await record()).toEqual({ uri });
  // An answer with an address is kept, and so is no answer at all. Only an answer without an
  // address means that the recording was too short.
  expect(await record({ durationMillis: 900, url: uri })).toEqual({ uri });
  await expect(record({ durationMillis: 100 })).rejects.toThrow('too short');
  // The rejected recording never got as far as `keepFile`.
  expect(keepFile).toHaveBeenCalledTimes(2);
});
