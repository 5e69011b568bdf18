/*
 * Checks the web file store, which keeps files in the cache storage and opens them by blob URLs. A
 * `Map` plays the cache storage and Node's `URL` creates the blob URLs. The store looks both up
 * only when a call needs them, so setting them after the imports is early enough.
 */
import { URL } from 'node:url';
import axios from 'axios';
import { lastValueFrom } from 'rxjs';
import { cachePath, files } from '@/platform/files/files.web';

/** A simple version of the browser's cache storage. */
const stored = new Map<string, Response>();
const cache = {
  // A response's body can be read only once, so each caller gets a clone.
  match: async (key: string) => stored.get(key)?.clone(),
  put: async (key: string, response: Response) => void stored.set(key, response),
  delete: async (key: string) => stored.delete(key),
  // Lists full URLs, as a browser does, so the store has to cut off the origin to get a path.
  keys: async () => [...stored.keys()].map((key) => ({ url: `https://app.example${key}` })),
};
const caches = { open: async () => cache, delete: async () => stored.clear() };
Object.assign(globalThis, { URL, caches });

const clip = `${cachePath}/videos/clip one.mp4`;

test('the address of a file stays the same until the file changes', async () => {
  await files.write(clip, 'first');
  const address = await files.uri(clip);
  expect(await files.uri(`file://${clip}`)).toBe(address);
  await files.write(`${cachePath}/new`, 'second');
  // Moving writes the target anew, which revokes its old blob URL, so the next `uri` call creates
  // another.
  await files.move(`${cachePath}/new`, clip);
  expect(await files.uri(clip)).not.toBe(address);
  expect(await files.read(clip)).toBe('second');
});

test('removing a folder deletes its files and no others', async () => {
  // The name starts like the removed folder's. The store compares with a slash at the end, and
  // `/cache/videos2/` doesn't start with `/cache/videos/`.
  const other = `${cachePath}/videos2/clip.mp4`;
  await files.write(clip, 'clip');
  await files.write(other, 'clip');
  await files.remove(`${cachePath}/videos`);
  expect([await files.exists(clip), await files.exists(other)]).toEqual([false, true]);
  await expect(files.remove(clip)).rejects.toThrow();
});

test("a refused download doesn't change the existing file", async () => {
  await files.write(clip, 'clip');
  jest.spyOn(axios, 'get').mockResolvedValue({ status: 403, data: new Blob(['no']) });
  const answer = await lastValueFrom(files.download$({ url: 'https://media.example/clip.mp4', to: clip }));
  expect(answer).toEqual({ status: 403, refusal: 'no' });
  expect(await files.read(clip)).toBe('clip');
});

test('`clear` deletes all files and cancels running downloads', async () => {
  await files.write(clip, 'clip');
  let answer: (response: object) => void = () => undefined;
  jest.spyOn(axios, 'get').mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const late = lastValueFrom(files.download$({ url: 'https://media.example/late.mp4', to: `${cachePath}/late` }), {
    defaultValue: 'ended',
  });
  await files.clear();
  expect(await late).toBe('ended');
  // The mock ignores the abort signal, so the answer still arrives. The closed subscriber keeps it
  // from being stored.
  answer({ status: 200, data: new Blob(['late']) });
  await new Promise(setImmediate);
  expect(stored.size).toBe(0);
});
