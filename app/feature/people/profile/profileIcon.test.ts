import { applyMiddleware, combineReducers, createStore } from 'redux';
import { of, throwError } from 'rxjs';
import { waitForRehydrate } from '@/core/appEvents/actions';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { uploadProgress } from '@/core/uploads/actions/uploadQueueActions';
import { uploadQueueEpic } from '@/core/uploads/epics';
import { uploaderReducer } from '@/core/uploads/reducer';
import { addProfileIcon, uploadProfileIcon } from '@/feature/people/profile/actions';
import { profileIconEpics } from '@/feature/people/profile/epics/profileIcon';
import { PROFILE_ICON } from '@/feature/people/profile/types';

const uploadFile$ = jest.fn();
const server = { icon: 'old' };
const settle = () => new Promise(setImmediate);
const picture = addProfileIcon({ userid: 7, uri: 'file:///a.jpg', contentType: 'image/jpeg' });

/** Creates a store with the upload queue and the epics for profile pictures. */
const start = () => {
  const seen: Action[] = [];
  const middleware = createEpicMiddleware({
    fileService: { uploadFile$, isUploadProgressAction: uploadProgress.match },
    uploadActions: { [PROFILE_ICON]: uploadProfileIcon },
    User: { profile: () => ({ profileIconUrl: 'old' }) },
    userService: { getProfile$: () => of({ data: { usrProfile: [{ profileIconUrl: server.icon }] } }) },
  } as any);
  const log = (_: unknown, action: Action) => {
    seen.push(action);
    return null;
  };
  const store = createStore(combineReducers({ uploader: uploaderReducer, log }), applyMiddleware(middleware));
  middleware.run(combineEpics(uploadQueueEpic, profileIconEpics));
  return {
    send: async (action: Action) => {
      seen.length = 0;
      store.dispatch(action);
      await settle();
      return seen;
    },
    waiting: () => (store.getState() as unknown as RootState).uploader.queue.length,
  };
};

test('a new profile picture goes through the upload queue and reloads the profile', async () => {
  uploadFile$.mockReturnValueOnce(of(uploadProgress(50), { id: 90 }));
  const { send, waiting } = start();
  expect(await send(picture)).toContainEqual({ type: 'GET_USER_PROFILE', payload: { userid: [7] } });
  const upload = { uri: 'file:///a.jpg', attachTo: 7, attachType: 'profileIcon' };
  expect(uploadFile$.mock.calls[0][0]).toEqual({ ...upload, filename: 'ProfileIcon', fileType: 'image/jpeg' });
  expect(waiting()).toBe(0);
});

test('after a failed upload, the user can retry it or cancel it', async () => {
  const { send, waiting } = start();
  const askAfter = async (failure: unknown, reason: string) => {
    uploadFile$.mockReturnValueOnce(throwError(() => failure));
    const question = (await send(picture)).find(waitForRehydrate.match);
    expect(question?.action.payload.message).toContain(reason);
    return question?.action.payload.buttons;
  };
  const [, retry] = await askAfter(new Error('The line is lost'), 'check your internet connection');
  uploadFile$.mockReturnValueOnce(of({ id: 90 }));
  retry.onPress();
  await settle();
  expect(waiting()).toBe(0);

  const [cancel] = await askAfter(500, 'went wrong on our end');
  expect(waiting()).toBe(1);
  cancel.onPress();
  expect(waiting()).toBe(0);
});

test('an upload without a response counts as done if the profile has a new picture', async () => {
  const { send, waiting } = start();
  uploadFile$.mockReturnValueOnce(throwError(() => 504));
  server.icon = 'new';
  expect((await send(picture)).some(waitForRehydrate.match)).toBe(false);
  expect(waiting()).toBe(0);
});

test("a newer picture replaces the same user's failed one, but not another user's", async () => {
  const { send, waiting } = start();
  uploadFile$.mockReturnValueOnce(throwError(() => 500)).mockReturnValueOnce(throwError(() => 500));
  server.icon = 'old';
  await send(picture);
  await send(addProfileIcon({ userid: 8, uri: 'file:///b.jpg', contentType: 'image/jpeg' }));
  uploadFile$.mockReturnValueOnce(of({ id: 91 }));
  await send(picture);
  expect(waiting()).toBe(1);
});
