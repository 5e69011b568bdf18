import { NEVER, Observable, of } from 'rxjs';
import { mediaFileCache } from '@/core/files/mediaFileCache';
import { files } from '@/platform/files/files';

jest.mock('expo-crypto', () => ({
  CryptoDigestAlgorithm: { SHA1: 'sha1' },
  digestStringAsync: async (algorithm: string, text: string) =>
    require('node:crypto').createHash(algorithm).update(text).digest('hex'),
}));

const DAY = 24 * 60 * 60 * 1000;
const uri = 'https://media.example/clip.mp4?signed=1';

const download$ = jest.spyOn(files, 'download$');
const serve = (status: number) =>
  download$.mockImplementation(
    ({ to }) =>
      new Observable((subscriber) => {
        const answer = async () => {
          if (status === 200) await files.write(to, 'clip');
          subscriber.next({ status });
          subscriber.complete();
        };
        answer();
      }),
  );

beforeEach(async () => {
  await mediaFileCache.clearCache();
  download$.mockClear();
  serve(200);
});

test('a file is downloaded once, also for simultaneous requests, and again when it is too old', async () => {
  const [first, second] = await Promise.all([mediaFileCache.get({ uri }), mediaFileCache.get({ uri })]);
  expect(first).toMatch(/^file:.*\/files\/videos\/[0-9a-f]{40}\.mp4$/);
  expect(second).toBe(first);
  jest.spyOn(files, 'modified').mockResolvedValueOnce(Date.now() - 29 * DAY);
  expect(await mediaFileCache.get({ uri })).toBe(first);
  expect(download$).toHaveBeenCalledTimes(1);

  jest.spyOn(files, 'modified').mockResolvedValueOnce(Date.now() - 31 * DAY);
  await mediaFileCache.get({ uri });
  expect(download$).toHaveBeenCalledTimes(2);
});

test.each([
  ['fails', new Observable<never>((subscriber) => subscriber.error(new Error('offline')))],
  ['transfers nothing', NEVER],
])('if the connection %s, an old file is still used', async (what, answer$) => {
  const source = { uri, key: `${what}.mp4` };
  const kept = await mediaFileCache.get(source);
  jest.spyOn(files, 'modified').mockResolvedValueOnce(Date.now() - 31 * DAY);
  download$.mockReturnValue(answer$);
  expect(await mediaFileCache.get(source)).toBe(kept);
  expect(download$).toHaveBeenCalledTimes(2);
  expect(await mediaFileCache.exists(kept)).toBe(true);
});

test('a file with a key is found and deleted by its key', async () => {
  const source = {
    uri: 'https://media.example/stored/12',
    key: 'voice-12.mp3',
    headers: { Authorization: 'Bearer a' },
  };
  const address = await mediaFileCache.get(source);
  expect(address).toContain('/files/audios/');
  expect(download$).toHaveBeenCalledWith(expect.objectContaining({ headers: source.headers }));
  await mediaFileCache.invalidate(source);
  expect(await mediaFileCache.exists(address)).toBe(false);
});

test.each([
  { uri: 'file:///photos/1.jpg' },
  { uri: '/recordings/1.mp3' },
  { uri: 'https://media.example/agreement.pdf' },
  { uri: 'https://media.example/clip.mp4', key: 'no ending' },
])('$uri is used directly, without a copy', async (source) => {
  expect(await mediaFileCache.get(source)).toBe(source.uri);
  expect(download$).not.toHaveBeenCalled();
});

test('a rejected download reports its source, so that the caller can invalidate it', async () => {
  serve(403);
  const error = new Error('Unexpected status received 403');
  await expect(mediaFileCache.get({ uri })).rejects.toEqual({ error, source: { uri } });
  download$.mockReturnValue(of({ status: 200 }));
  await mediaFileCache.get({ uri });
  expect(download$).toHaveBeenCalledTimes(2);
});
