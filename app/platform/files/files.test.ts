/*
 * Checks the phone's file store: addresses, replacing and removing files, downloads and clearing.
 * The download function is mocked here, and `serve` makes it write, report and answer as a server
 * would. The tests share one store and the path `clip`, so their order matters: the first expects
 * that `clip` doesn't exist yet.
 */
import { createDownloadResumable } from 'expo-file-system/legacy';
import { lastValueFrom, toArray } from 'rxjs';
import { cachePath, documentsPath, files } from '@/platform/files/files';

// `download$` reads a member of `FileSystemSessionType` before it creates the task, so the object
// must exist, even if empty.
jest.mock('expo-file-system/legacy', () => ({ createDownloadResumable: jest.fn(), FileSystemSessionType: {} }));
const clip = `${cachePath}/files/videos/clip one.mp4`;

/** A server that sends `text` with this status, or breaks off after it. */
const serve = (text: string, status?: number) =>
  jest.mocked(createDownloadResumable).mockImplementation(((_url: string, to: string, _options: any, report: any) => ({
    downloadAsync: async () => {
      // `to` is the address of the partial file, not of the target. `addressOf` leaves such an
      // address as it is, so `files.write` accepts it.
      await files.write(to, text);
      report({ totalBytesWritten: text.length, totalBytesExpectedToWrite: 10 });
      if (!status) throw new Error('connection lost');
      return { status };
    },
    cancelAsync: async () => undefined,
  })) as any);

const download = () => lastValueFrom(files.download$({ url: 'https://media/clip.mp4', to: clip }).pipe(toArray()));

test('a download replaces a file only when it is complete', async () => {
  serve('half');
  await expect(download()).rejects.toThrow('connection lost');
  expect(await files.exists(clip)).toBe(false);

  serve('whole', 200);
  // "whole" has 5 characters, hence `received: 5`. The total of 10 is fixed in `serve`.
  expect(await download()).toEqual([{ received: 5, total: 10 }, { status: 200 }]);
  expect(await files.read(clip)).toBe('whole');

  serve('{"message":"gone"}', 404);
  expect(await download()).toContainEqual({ status: 404, refusal: '{"message":"gone"}' });
  expect(await files.read(clip)).toBe('whole');
  // The partial file is deleted in a `finally` that runs after the stream has ended, so wait a
  // turn before looking.
  await new Promise(setImmediate);
  expect(await files.list(`${cachePath}/downloads`)).toEqual([]);
});

test('writes files, moves them over existing ones and removes them with their folder', async () => {
  const [a, b] = ['a', 'b'].map((name) => `${cachePath}/notes/${name}.txt`);
  await files.write(a, 'YQ==', 'base64');
  await files.write(b, 'b');
  await files.move(a, `file://${b}`);
  expect([await files.exists(a), await files.read(b)]).toEqual([false, 'a']);
  await files.remove(`${cachePath}/notes`);
  expect([await files.exists(b), await files.modified(b)]).toEqual([false, null]);
  await expect(files.remove(b)).rejects.toThrow();
});

test("a stored path still works after an iPhone has moved the app's folder", async () => {
  const photo = `${documentsPath}/taken/photo.jpg`;
  await files.write(photo, 'photo');
  expect(await files.list(`${documentsPath}/taken`)).toEqual([photo]);
  // The pattern replaces everything up to `/Documents/user` with the current folder, so all three
  // names lead to one file.
  const before = '/var/mobile/Containers/Data/Application/8B2C/Documents/user/taken/photo.jpg';
  expect(await Promise.all([photo, before, `file://${before}`].map((name) => files.read(name)))).toEqual(
    Array(3).fill('photo'),
  );
});

test("the address of an iPhone's file doesn't change when it is converted again", () => {
  const place = 'file:///var/mobile/Containers/Data/Application/8B2C/Library/Caches/';
  // The module computes its folders while loading, so the mocked paths need a fresh copy of it.
  jest.isolateModules(() => {
    jest.doMock('expo-file-system', () => ({ Paths: { cache: { uri: place }, document: {} } }));
    const { addressOf }: typeof import('./files') = require('./files');
    const address = addressOf(clip);
    // The second call must return its argument early, or `%20` would be encoded again to `%2520`.
    expect([address, addressOf(address)]).toEqual(Array(2).fill(`${place}user/files/videos/clip%20one.mp4`));
  });
});

test('`clear` deletes all files and cancels running downloads', async () => {
  await files.write(clip, 'clip');
  let finish = () => {};
  const fetched = new Promise<void>((resolve) => {
    finish = resolve;
  });
  const downloadAsync = async () => fetched.then(() => ({ status: 200 }));
  const task = { downloadAsync, cancelAsync: async () => undefined };
  jest.mocked(createDownloadResumable).mockReturnValue(task as any);
  // `clear` completes the stream without a value. Without a default, `lastValueFrom` would reject
  // then.
  const late = lastValueFrom(files.download$({ url: 'https://media/late', to: `${cachePath}/late` }), {
    defaultValue: 0,
  });
  await files.clear();
  // The answer comes after `clear`. `download$` sees that its subscriber is closed and doesn't
  // move the file.
  finish();
  expect(await late).toBe(0);
  await new Promise(setImmediate);
  expect([await files.list(cachePath), await files.exists(clip)]).toEqual([[], false]);
});
