/*
 * Tests the upload queue through a real store, with its reducer and epics running together. Tests
 * dispatch the actions that features and the app would send, then compare the queue's readable
 * form with the expected one. A fake feature takes the place of real uploads: it reports 40
 * percent and then waits, so each test decides when and how an upload ends. `begun` and `sending`
 * record what the feature did, which the state alone can't show.
 */
import { applyMiddleware, combineReducers, createStore, type Reducer } from 'redux';
import { concat, endWith, finalize, mergeMap, NEVER, of } from 'rxjs';
import { appRehydrateFinished, appStartFinished, cancelUpload, clearData, retryUpload } from '@/core/appEvents/actions';
import { createEpicMiddleware, type Epic, ofType } from '@/core/store/epics';
import { createRootEpic } from '@/core/store/rootEpic';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { addFile, nextFile, uploadFailed } from '@/core/uploads/actions/uploaderActions';
import { uploadProgress } from '@/core/uploads/actions/uploadQueueActions';
import { uploadQueueEpic } from '@/core/uploads/epics';
import { uploaderReducer } from '@/core/uploads/reducer';
import type { UploaderState, UploadQueueItem } from '@/core/uploads/types';
import { untilCancelled } from '@/core/uploads/untilCancelled';
import { takenFiles } from '@/platform/camera/takenFiles';
import { cachePath, files } from '@/platform/files/files';
import { lostPhoto } from '@/platform/photoLibrary/lostPhoto';

/**
 * The whole queue item becomes the payload, because the feature needs its id for cancelling as
 * well as its file.
 */
const upload = (item: UploadQueueItem) => ({ type: 'UPLOAD_PHOTO', payload: item });

/**
 * Creates a store with a feature that uploads photos. Each upload runs until the test ends it. "BREAK" makes the epics restart.
 */
const setUp = (restored: UploadQueueItem[] = []) => {
  // Keeps every start in order, including repeats, so a second attempt at the same file is
  // visible.
  const begun: string[] = [];
  // Holds the ids of uploads that are still running. A leftover id would mean that an upload
  // wasn't stopped.
  const sending = new Set<number>();
  const feature: Epic = (actions) =>
    actions.pipe(
      ofType('UPLOAD_PHOTO', 'BREAK'),
      mergeMap(({ type, payload: item }) => {
        // Throws before anything is recorded, so a 'broken' file never appears in `begun` or
        // `sending`.
        if (type === 'BREAK' || item.fileInfo.uri === 'broken') throw new Error('broken');
        begun.push(item.fileInfo.uri);
        sending.add(item.id);
        // `NEVER` keeps the upload open after 40 percent. `finalize` also runs when the epics are
        // torn down by an error, so `sending` is cleaned up then too.
        return concat(of(uploadProgress(40)), NEVER).pipe(
          untilCancelled(actions, item),
          finalize(() => sending.delete(item.id)),
          endWith(uploadProgress(100)),
        );
      }),
    );
  // Only the type `photo` has an upload action, which the last test relies on.
  const middleware = createEpicMiddleware(servicesWith({ uploadActions: { photo: upload } }));
  const uploader: Reducer<UploaderState> = (state, action) => {
    // Puts the restored items into an otherwise initial state, like a start of the app with a
    // saved queue.
    if (action.type === 'RESTORED') return { ...uploaderReducer(undefined, action), queue: restored };
    // An undefined state makes the reducer begin again from its initial state, which is how a
    // sign-out clears the queue here.
    return uploaderReducer(clearData.match(action) ? undefined : state, action);
  };
  const store = createStore(combineReducers({ uploader }), applyMiddleware(middleware));
  middleware.run(createRootEpic([feature, uploadQueueEpic]));

  const state = () => store.getState().uploader;
  // Works only while the file is in the queue, so a test that needs the id later must read it
  // first.
  const idOf = (uri: string) => state().queue.find(({ fileInfo }) => fileInfo.uri === uri)!.id;
  // Dispatches all its actions without a pause between them, and only then waits. Separate calls
  // let the epics settle in between.
  const send = async (...actions: { type: string }[]) => {
    for (const action of actions) store.dispatch(action);
    // Lets pending promise callbacks run before the test looks at the state.
    await new Promise(setImmediate);
  };
  const add = (...uris: string[]) => send(...uris.map((uri) => addFile({ type: 'photo', fileInfo: { uri } })));
  // Shows a failed file as 'a failed', the current one as 'a 40%' and a waiting one as 'a'.
  const shown = () =>
    state().queue.map(({ id, fileInfo, failed }) => {
      if (failed) return `${fileInfo.uri} failed`;
      return id === state().inProgressItem.id ? `${fileInfo.uri} ${state().inProgressItem.progress}%` : fileInfo.uri;
    });
  return { state, idOf, send, add, shown, begun, sending };
};

test('files are uploaded one at a time, in their order', async () => {
  const { idOf, send, add, shown, begun } = setUp();
  await add('a', 'b', 'c');
  expect(shown()).toEqual(['a 40%', 'b', 'c']);
  await send(nextFile({ id: idOf('a') }));
  await send(nextFile({ id: idOf('b') }));
  expect(shown()).toEqual(['c 40%']);
  await send(nextFile({ id: idOf('c') }));
  expect(shown()).toEqual([]);
  expect(begun).toEqual(['a', 'b', 'c']);
});

test("a late or repeated result of one upload doesn't end the next one", async () => {
  const { state, idOf, send, add, shown } = setUp();
  await add('a', 'b');
  const id = idOf('a');
  // `uploadProgress` has no id, so the late 100 could be mistaken for progress of b, which must
  // stay at 40.
  await send(nextFile({ id }), uploadProgress(100));
  expect(state().inProgressItem.progress).toBe(40);
  await send(nextFile({ id }), uploadFailed({ id }));
  expect(shown()).toEqual(['b 40%']);
});

test('after a failed upload the next one starts, and the user can retry it', async () => {
  const { idOf, send, add, shown } = setUp();
  await add('a', 'b');
  await send(uploadFailed({ id: idOf('a') }));
  expect(shown()).toEqual(['a failed', 'b 40%']);
  await send(retryUpload({ id: idOf('a') }));
  // The retried file waits although it is first in the list, because b is already running.
  expect(shown()).toEqual(['a', 'b 40%']);
  await send(nextFile({ id: idOf('b') }));
  expect(shown()).toEqual(['a 40%']);
});

test('a cancel stops only the upload with its id', async () => {
  const { idOf, send, add, shown, begun, sending } = setUp();
  await add('a', 'b', 'c');
  await send(cancelUpload({ id: idOf('b') }));
  expect(shown()).toEqual(['a 40%', 'c']);
  await send(cancelUpload({ id: idOf('a') }));
  expect(shown()).toEqual(['c 40%']);
  // Without an id the cancel isn't tied to one upload, so it also ends c.
  await send(cancelUpload());
  expect(shown()).toEqual([]);
  // b was cancelled while it waited, so it must never have begun.
  expect(begun).toEqual(['a', 'c']);
  expect(sending.size).toBe(0);
});

test('uploads that a restart of the app has interrupted count as failed', async () => {
  const item = { id: 7, type: 'photo', fileInfo: { uri: 'a' } };
  const { send, add, shown } = setUp([item]);
  // The queue has to be restored before the second action, which marks what it finds as failed.
  await send({ type: 'RESTORED' }, appRehydrateFinished());
  expect(shown()).toEqual(['a failed']);
  await add('b');
  await send(retryUpload({ id: 7 }));
  expect(shown()).toEqual(['a', 'b 40%']);
});

test("a start deletes recorded and selected files that aren't needed any more", async () => {
  const [needed, sent] = [takenFiles.nextPlace('jpg'), takenFiles.nextPlace('jpg')];
  for (const path of [needed, sent, `${cachePath}/picture.jpg`]) await files.write(path, 'photo');
  // Simulates a phone that deletes the cache because its storage is full.
  await files.remove(cachePath);
  const { send } = setUp([{ id: 7, type: 'photo', fileInfo: { uri: `file://${needed}` } }]);
  await send({ type: 'RESTORED' }, appRehydrateFinished());
  expect([await files.exists(needed), await files.exists(sent)]).toEqual([true, false]);
});

test('a photo that was selected while the app was killed is processed after the start', async () => {
  // Must be set before the start action, which triggers the lookup of the lost photo.
  jest.spyOn(lostPhoto, 'take').mockResolvedValue(addFile({ type: 'photo', fileInfo: { uri: 'a' } }));
  const { send, shown } = setUp();
  await send(appStartFinished());
  expect(shown()).toEqual(['a 40%']);
});

test('the current upload is repeated after the epics have restarted', async () => {
  const { send, add, shown, begun, sending } = setUp();
  await add('a', 'b');
  await send({ type: 'BREAK' });
  // The same file begins twice, and b must not overtake it.
  expect(begun).toEqual(['a', 'a']);
  // Both runs share one id, so this also needs the first run's cleanup to happen before the second
  // run begins.
  expect(sending.size).toBe(1);
  expect(shown()).toEqual(['a 40%', 'b']);
});

test('an upload that makes the epics restart twice counts as failed, and the next one starts', async () => {
  const { add, shown } = setUp();
  // The repeat after the first restart throws again. Without a limit, this file would block b for
  // good.
  await add('broken', 'b');
  expect(shown()).toEqual(['broken failed', 'b 40%']);
});

test('a sign-out cancels the current upload and clears the queue', async () => {
  const { send, add, shown, sending } = setUp();
  await add('a', 'b');
  await send(clearData());
  expect(sending.size).toBe(0);
  expect(shown()).toEqual([]);
});

test('a file that no feature can upload fails, and the next one starts', async () => {
  const { send, shown } = setUp();
  await send(addFile({ type: 'unknown', fileInfo: { uri: 'a' } }), addFile({ type: 'photo', fileInfo: { uri: 'b' } }));
  expect(shown()).toEqual(['a failed', 'b 40%']);
});
