import { applyMiddleware, createStore } from 'redux';
import { of, throwError } from 'rxjs';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { nextFile, uploadFailed } from '@/core/uploads/actions/uploaderActions';
import { uploadProgress } from '@/core/uploads/actions/uploadQueueActions';
import { addProfileIcon, uploadProfileIcon } from '@/feature/profile/actions';
import { profileIconEpics } from '@/feature/profile/epics/profileIcon';

const uploadFile$ = jest.fn();

/** What follows from the action. */
const follow = (action: Action) => {
  const seen: Action[] = [];
  const fileService = { uploadFile$, isUploadProgressAction: uploadProgress.match };
  const middleware = createEpicMiddleware({ fileService } as any);
  const store = createStore((_: unknown, one: Action) => {
    seen.push(one);
    return null;
  }, applyMiddleware(middleware));
  middleware.run(profileIconEpics);
  store.dispatch(action);
  return seen.slice(2);
};

test('a new profile picture waits its turn, is sent for its user, and brings the new profile', () => {
  const [{ payload }] = follow(addProfileIcon({ userid: 7, uri: 'file:///a.jpg', contentType: 'image/jpeg' }));
  const item = { ...payload, id: 3 };
  uploadFile$.mockReturnValueOnce(of(uploadProgress(50), { id: 90 }));
  expect(follow(uploadProfileIcon(item))).toMatchObject([
    uploadProgress(50),
    nextFile({ id: 3 }),
    { type: 'GET_USER_PROFILE', payload: { userid: [7] } },
  ]);
  expect(uploadFile$.mock.calls[0][0]).toMatchObject({ uri: 'file:///a.jpg', attachTo: 7, attachType: 'profileIcon' });

  uploadFile$.mockReturnValueOnce(throwError(() => 500));
  expect(follow(uploadProfileIcon(item))).toEqual([uploadFailed({ id: 3 })]);
});
