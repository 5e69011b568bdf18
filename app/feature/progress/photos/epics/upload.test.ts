import { defer, of, Subject, throwError } from 'rxjs';
import { people, stateOf } from '@/common/testing/people';
import { showPromt } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { cancelPhotoUpload, refreshPhotoGallery, uploadPhoto } from '@/feature/progress/photos/actions';
import { uploadPhotoEpic } from '@/feature/progress/photos/epics/upload';
import { photosReducer, photoUploadsReducer } from '@/feature/progress/photos/reducer';
import { type PhotoDay, type PhotoToUpload, Pose } from '@/feature/progress/photos/types';
import { takePhotoKey } from '@/feature/progress/photos/uploadKey';
import { logoutUser } from '@/feature/signIn/login/actions';

const CLARA = 11;
const TODAY = '2024-03-05';
const photos = Object.values(Pose).map((pose) => ({ pose, fileInfo: { path: `/${pose}.jpg`, size: 5 } }));

const run = (
  uploadPhoto$: (userID: number, date: string, photo: PhotoToUpload) => unknown,
  getDay = (): Partial<PhotoDay> => ({}),
  front = takePhotoKey({ userID: CLARA, date: TODAY }),
) => {
  const actions = new Subject<Action>();
  const emitted: Action[] = [];
  let uploads = photoUploadsReducer(undefined, { type: 'START' });
  const seen = {
    ...photosReducer(undefined, { type: 'START' }),
    days: { [CLARA]: [{ date: '2024-03-20', front: 1 }] },
  };
  const store = {
    getState: () => stateOf('trainer', { photos: seen, userProfile: { [CLARA]: people.fullClient.profile } as any }),
    dispatch: jest.fn(),
  };
  const services = servicesWith({
    NavigationService: {
      selectors: { getSnapshot: () => ({ routes: [{ key: front }] }) },
    } as any,
    PhotoService: { uploadPhoto$, getStartEndList$: () => defer(() => of([getDay()])) } as any,
  });
  const reduce = (action: Action) => {
    uploads = photoUploadsReducer(uploads, action);
  };
  uploadPhotoEpic(actions as any, store, services).subscribe((action) => {
    emitted.push(action);
    reduce(action);
  });
  const send = (action: Action) => {
    reduce(action);
    actions.next(action);
  };
  return { send, emitted, uploads: () => Object.values(uploads) };
};

test('a lost response is no failure if the photo has arrived, and a retry sends only the remaining photos', () => {
  const sent: Pose[] = [];
  const day: Partial<PhotoDay> = { front: 1, side: 2 };
  const { send, emitted, uploads } = run(
    (_userID, _date, { pose }) => {
      sent.push(pose);
      if (pose === Pose.front) day.front = 3;
      return throwError(() => 504);
    },
    () => ({ ...day }),
  );
  send(uploadPhoto(CLARA, TODAY, photos, true));
  expect(sent).toEqual([Pose.front, Pose.side]);
  const retryAction = uploadPhoto(CLARA, TODAY, photos.slice(1), true);
  expect(uploads()).toEqual([{ userID: CLARA, date: TODAY, progress: 0, text: 'Upload failed', retryAction }]);
  // The photo that has arrived must be shown. So the reload includes the new day.
  expect(emitted).toContainEqual({ type: 'REFRESH_PHOTO_GALLERY', payload: { size: 2, userID: CLARA } });
});

test('photos that the phone’s list doesn’t contain are replaced only after a question', () => {
  const uploadPhoto$ = jest.fn(() => of());
  const { send, emitted, uploads } = run(uploadPhoto$, () => ({ side: 2 }));
  send(uploadPhoto(CLARA, TODAY, photos));
  expect(uploadPhoto$).not.toHaveBeenCalled();
  expect(emitted).toContainEqual(expect.objectContaining({ type: 'SHOW_PROMT' }));
  // The new photos aren't lost if the user keeps the old ones for now.
  const message = expect.stringMatching(/^You have already taken photos/);
  expect(uploads()).toMatchObject([{ message, retryAction: uploadPhoto(CLARA, TODAY, photos) }]);
  send(uploadPhoto(CLARA, TODAY, photos, true));
  expect(uploadPhoto$).toHaveBeenCalledTimes(3);
});

test('the question whether to replace photos names the client if the trainer has gone on to another screen', () => {
  const ask = (front?: string) => {
    const { send, emitted } = run(
      () => of(),
      () => ({ side: 2 }),
      front,
    );
    send(uploadPhoto(CLARA, TODAY, photos));
    return emitted.find(showPromt.match)?.payload.message;
  };
  expect(ask()).toMatch(/^You have/);
  expect(ask('Thread')).toMatch(/^Clara .*\nYou have/);
});

test('without a connection, only the upload reports its failure, and not the reload of the list, too', () => {
  const failing = () => {
    throw new Error('offline');
  };
  const { send, emitted, uploads } = run(() => of(), failing);
  send(uploadPhoto(CLARA, TODAY, photos));
  expect(uploads()).toMatchObject([{ text: 'Upload failed' }]);
  expect(emitted).toContainEqual(inPlace(refreshPhotoGallery(2, CLARA)));
});

test('an upload without any response is shown as not confirmed', () => {
  const days = [{}];
  const getDay = () => {
    const day = days.pop();
    if (day) return day;
    throw new Error('No answer');
  };
  const { send, uploads } = run(() => throwError(() => 504), getDay);
  send(uploadPhoto(CLARA, TODAY, photos));
  expect(uploads()).toMatchObject([{ text: 'Not confirmed' }]);
});

test('a cancelled upload doesn’t stop the others', () => {
  const running = new Map<string, Subject<string>>();
  const { send, uploads } = run((userID, date) => {
    const answer = new Subject<string>();
    running.set(`${userID} ${date}`, answer);
    return answer;
  });
  for (const [userID, date] of [
    [CLARA, TODAY],
    [CLARA, '2024-03-04'],
    [12, TODAY],
  ] as const) {
    send(uploadPhoto(userID, date, photos.slice(0, 1)));
  }
  send(cancelPhotoUpload(CLARA, TODAY));
  expect([...running.values()].map(({ observed }) => observed)).toEqual([false, true, true]);
  expect(uploads()).toHaveLength(2);
});

test('a sign-out stops all uploads and loads', () => {
  const answer = new Subject<string>();
  const uploadPhoto$ = jest.fn(() => answer);
  const { send, emitted } = run(uploadPhoto$);
  send(uploadPhoto(CLARA, TODAY, photos));
  emitted.length = 0;
  send(logoutUser());
  // After a sign-out, a running request ends without a value.
  answer.complete();
  expect(uploadPhoto$).toHaveBeenCalledTimes(1);
  expect(emitted).toEqual([]);
});
