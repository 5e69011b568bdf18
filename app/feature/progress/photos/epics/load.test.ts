import { of, Subject, throwError } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { loadMoreGalleryItems, openPhoto, refreshPhotoGallery } from '@/feature/progress/photos/actions';
import { loadEpics } from '@/feature/progress/photos/epics/load';
import { photosReducer } from '@/feature/progress/photos/reducer';
import type { PhotoDay } from '@/feature/progress/photos/types';

const CLARA = 11;
const day = (date: string) => ({ date, front: 1 });

/** Runs the epics with a reducer that handles the actions they emit. */
const start = (PhotoService: object, isListOpen = false) => {
  const actions = new Subject<Action>();
  let photos = photosReducer(undefined, { type: 'START' });
  const store = { getState: () => stateOf('fullClient', { photos }), dispatch: jest.fn() };
  const NavigationService: any = { selectors: { isScreenInRoutes: () => () => isListOpen } };
  const messages: unknown[] = [];
  loadEpics(actions as any, store, servicesWith({ NavigationService, PhotoService, User })).subscribe((action) => {
    photos = photosReducer(photos, action);
    if (showInfo.match(action)) messages.push(action.payload.message);
  });
  return {
    messages,
    send: (action: Action) => actions.next(action),
    dates: () => photos.days[CLARA]?.map(({ date }) => date),
    isLoading: () => photos.inProgress[CLARA],
  };
};

test('the response of an older load doesn’t replace that of a newer one', () => {
  const slow = new Subject<PhotoDay[]>();
  const { send, dates, isLoading } = start({
    getList$: () => slow,
    getStartEndList$: () => of([day('2024-03-05')]),
    getPreviousList$: () => of([day('2024-02-01'), day('2024-03-01')]),
  });
  send(refreshPhotoGallery());
  expect(isLoading()).toBe(true);
  send(openPhoto('1', '2024-03-05', 'photo'));
  slow.next([day('2024-03-20')]);
  expect(dates()).toEqual(['2024-03-05', '2024-03-01', '2024-02-01']);
  expect(isLoading()).toBe(false);
});

test('a failed reload after an upload shows a message, because the list lacks the new photos', () => {
  const getList$ = jest
    .fn(() => throwError(() => new Error('offline')))
    .mockReturnValueOnce(of([day('2024-03-05')]) as any);
  const { send, messages } = start({ getList$ }, true);
  send(refreshPhotoGallery());
  send(inPlace(refreshPhotoGallery()));
  expect(messages).toEqual([]);
  send(refreshPhotoGallery());
  expect(messages).toEqual(['Unable to retrieve data']);
});

test('a failed load keeps the list, and a day that is on two pages is listed once', () => {
  jest.useFakeTimers();
  const getList$ = jest
    .fn()
    .mockReturnValueOnce(of([day('2024-03-05'), day('2024-03-01')]))
    .mockReturnValueOnce(throwError(() => new Error('offline')))
    .mockReturnValueOnce(of([day('2024-03-01'), day('2024-02-01')]));
  const { send, dates, isLoading } = start({ getList$ });
  send(refreshPhotoGallery());
  send(refreshPhotoGallery());
  expect([dates(), isLoading()]).toEqual([['2024-03-05', '2024-03-01'], false]);

  send(loadMoreGalleryItems(CLARA));
  jest.advanceTimersByTime(1000);
  expect(getList$.mock.calls).toEqual([
    [CLARA, 20],
    [CLARA, 2],
    [CLARA, 20, 2],
  ]);
  expect(dates()).toEqual(['2024-03-05', '2024-03-01', '2024-02-01']);
});
