/*
 * Tests the cache and the `Image` component together. Only the download is replaced, by an
 * observable that writes a small file through `files`, so the cache's own steps for finding,
 * listing and deleting files still run. The lists in `ImageCache` last for the whole run, so the
 * images and the key that several tests use are removed before each test.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Image as PlatformImage } from 'react-native';
import { firstValueFrom, Observable, of, throwError } from 'rxjs';
import { FileService } from '@/core/files/fileService';
import { cachePath, files } from '@/platform/files/files';
import { fetchDataUri$ } from '@/ui/images/fetchDataUri';
import { Image } from '@/ui/images/Image';
import { ImageCache } from '@/ui/images/ImageCache';

// The digests must be real, because an image's file name comes from its digest. A fixed one would
// give all images the same file.
jest.mock('expo-crypto', () => ({
  CryptoDigestAlgorithm: { SHA1: 'sha1' },
  digestStringAsync: async (algorithm: string, text: string) =>
    require('node:crypto').createHash(algorithm).update(text).digest('hex'),
}));

jest.mock('@/ui/images/fetchDataUri', () => ({ fetchDataUri$: jest.fn() }));

const clara = { uri: 'https://media.example/clara.jpg' };
const ben = { uri: 'https://media.example/ben.jpg' };

const download$ = jest.spyOn(files, 'download$');
/**
 * Makes downloads end with this status. Any status but 200 carries a `refusal`, which the cache
 * turns into an error with a `response`.
 */
const serve = (status: number) =>
  download$.mockImplementation(
    ({ to }) =>
      new Observable((subscriber) => {
        const answer = async () => {
          // The file must be there before the answer is emitted, because the cache then asks for
          // its address.
          if (status === 200) await files.write(to, 'picture');
          subscriber.next(status === 200 ? { status } : { status, refusal: '' });
          subscriber.complete();
        };
        answer();
      }),
  );
const get = (source: Parameters<typeof ImageCache.get>[0]) => firstValueFrom(ImageCache.get(source));
/**
 * Gives the hash, the file check and the download time to finish, inside `act` so that React
 * applies the new state.
 */
const loaded = () => act(async () => void (await new Promise((resolve) => setTimeout(resolve, 20))));
/**
 * Throws if there isn't exactly one platform image, so a test that expects none has to query for
 * it.
 */
const drawn = () => screen.UNSAFE_getByType(PlatformImage).props.source;

beforeEach(async () => {
  // An image with a key is stored under the key and not under its address, so the key needs its
  // own call.
  await Promise.all([clara, ben, { key: 'photo-12' }].map(ImageCache.invalidate));
  download$.mockClear();
  // Replaces a failing download that the previous test may have left.
  serve(200);
});

test('an image is downloaded once, and then found by its key without an address', async () => {
  const source = { ...clara, key: 'photo-12', headers: { Authorization: 'Bearer a' } };
  expect(ImageCache.pick('photo-12')).toBe(false);
  // Both requests start before the file exists, so they must share one download.
  const [first, second] = await Promise.all([get(source), get(source)]);
  expect(second).toBe(first);
  // Without an address a download isn't possible, so this succeeds only if the key is found.
  expect(await get({ uri: null, key: 'photo-12' })).toBe(first);
  expect(download$.mock.calls).toEqual([[expect.objectContaining({ headers: source.headers })]]);
  expect(ImageCache.pick('photo-12')).toBe(true);
  expect(await get({ uri: 'file:///mine.jpg' })).toBe('file:///mine.jpg');
  expect(ImageCache.getFileName(first)).toMatch(/^[0-9a-f]{40}\.jpg$/);
});

test('a file from the server is stored at the given path until it is invalidated', async () => {
  const path = `${cachePath}/photos/splash.jpg`;
  jest.spyOn(FileService.prototype, 'getUrl$').mockReturnValue(of({ url: 'https://store.example/7', expires: '' }));
  expect(await firstValueFrom(ImageCache.getS3(7, 'splash', path))).toMatch(/\/photos\/splash\.jpg$/);
  expect(await ImageCache.exists(path)).toBe(true);
  // The path decides which file is deleted. The second call finds no file and must not fail.
  await ImageCache.invalidate({ uri: 'splash', path });
  await ImageCache.invalidate({ uri: 'splash', path });
  expect(await ImageCache.exists(path)).toBe(false);
});

test('a device without free storage shows images without caching them', async () => {
  // An error without a `response` makes the cache load the image as a data URI.
  download$.mockReturnValue(throwError(() => new Error('disk full')));
  jest.mocked(fetchDataUri$).mockReturnValue(of('data:,picture'));
  render(<Image source={clara} />);
  await loaded();
  expect(drawn()).toEqual({ uri: 'data:,picture' });

  // A 404 has a `response`, so the failure is passed on and `fetchDataUri$` isn't called a second
  // time.
  serve(404);
  await expect(get(ben)).rejects.toMatchObject({ response: { status: 404 } });
  expect(fetchDataUri$).toHaveBeenCalledTimes(1);
});

test('above the limit the oldest images are deleted, but none that is on screen', async () => {
  const shown = ImageCache.getFileName(await get({ ...clara, key: 'photo-12' }));
  // The shown image gets the earliest time and would be deleted first. Only its use since the
  // start protects it.
  const modified = jest.spyOn(files, 'modified').mockImplementation(async (path) => (path.endsWith(shown) ? 0 : 1));
  const folder = `${cachePath}/pictures`;
  const fetchHundred = async (name: string) => {
    for (let next = 0; next < 100; next++) await get({ uri: `https://media.example/${name}${next}.jpg` });
    await loaded();
  };
  // The cache cleans up at one of every 100 downloads, so a hundred of them include one clean-up,
  // wherever its counter stands. That leaves about 400 files, and at most 99 more follow.
  for (let old = 0; old < 600; old++) await files.write(`${folder}/${old}.jpg`, 'picture');
  await fetchHundred('first');
  const kept = await files.list(folder);
  expect(kept.length).toBeLessThan(510);
  expect(kept).toContain(`${folder}/${shown}`);

  // At the next clean-up the folder is back at about 500 files, which is within the limit, so no
  // ages are read.
  modified.mockClear();
  await fetchHundred('second');
  expect(modified).not.toHaveBeenCalled();
  modified.mockRestore();
});

test('a reused row never shows its previous image', async () => {
  render(<Image defaultSource={1} source={clara} />);
  await loaded();
  expect(drawn()).toEqual({ uri: expect.stringContaining('/pictures/') });
  screen.rerender(<Image defaultSource={1} loadingSource={2} source={ben} />);
  // Checked without waiting, because the previous image must be gone at once.
  expect(drawn()).toBe(2);
  screen.rerender(<Image defaultSource={1} />);
  expect(drawn()).toBe(1);
  // Ben's download would have had time to finish here, but his photo must not appear in a row
  // without a source.
  await loaded();
  expect(drawn()).toBe(1);

  await get({ ...ben, key: 'photo-12' });
  screen.rerender(<Image source={{ uri: null, key: 'photo-12' }} />);
  const bens = drawn();
  // This key isn't cached and there is no address, so nothing may be drawn in place of Ben's
  // photo.
  screen.rerender(<Image defaultSource={1} source={{ uri: null, key: 'photo-13' }} />);
  expect(bens).toEqual({ uri: expect.stringContaining('/pictures/') });
  expect(screen.UNSAFE_queryByType(PlatformImage)).toBeNull();
  await loaded();
});

test("an image isn't loaded again for new headers, but for a new path", async () => {
  render(<Image source={clara} />);
  await loaded();
  // The key is new as well, but the address is the same, so the count stays at 1.
  screen.rerender(<Image source={{ ...clara, key: 'photo-12', headers: { Authorization: 'Bearer b' } }} />);
  await loaded();
  expect(download$).toHaveBeenCalledTimes(1);
  screen.rerender(<Image source={{ ...clara, path: `${cachePath}/photos/other.jpg` }} />);
  await loaded();
  expect(download$).toHaveBeenCalledTimes(2);
});

test('a failed image reports one error, and is loaded again the next time', async () => {
  serve(404);
  const onError = jest.fn();
  render(<Image defaultSource={1} onError={onError} source={clara} />);
  await loaded();
  expect(onError).toHaveBeenCalledTimes(1);
  expect(drawn()).toBe(1);
  // The failure left no entry in the cache's lists, so the next request downloads again.
  serve(200);
  expect(await get(clara)).toContain('/pictures/');
});

test('a reused row is empty if its new image fails, but keeps its image if only the address is new', async () => {
  render(<Image defaultSource={1} source={{ ...clara, key: 'photo-12' }} />);
  await loaded();
  const claras = drawn();
  serve(404);
  // Only the signature is new. The key still names the same image, so it stays even though the
  // server now refuses downloads.
  screen.rerender(<Image defaultSource={1} source={{ uri: `${clara.uri}?signature=2`, key: 'photo-12' }} />);
  await loaded();
  expect(drawn()).toEqual(claras);
  screen.rerender(<Image defaultSource={1} source={ben} />);
  await loaded();
  expect(drawn()).toBe(1);
});

test('a download stops when no component needs it any more', async () => {
  const stop = jest.fn();
  // Never emits. Its teardown is `stop`, which runs when the last subscriber leaves.
  download$.mockReturnValue(new Observable(() => stop));
  render(<Image source={clara} />);
  await loaded();
  expect(stop).not.toHaveBeenCalled();
  screen.unmount();
  expect(stop).toHaveBeenCalledTimes(1);
});
