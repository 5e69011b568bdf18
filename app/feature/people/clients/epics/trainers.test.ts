import { NEVER, of, Subject } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { servicesWith } from '@/core/store/testing/servicesWith';
import * as actions from '@/feature/people/clients/actions/trainers';
import { trainersEpics } from '@/feature/people/clients/epics/trainers';
import { locationTrainerPicker, userTrainersReducer } from '@/feature/people/clients/reducer/trainers';
import { isTrainerElsewhere } from '@/feature/people/clients/selectors/trainers';

type Request = { searchTerm?: string; locationID?: number; start: number; count?: number };

const start = (getList$: (request: Request) => unknown) => {
  const stream = new Subject<Action>();
  let userTrainers = userTrainersReducer(undefined, { type: 'START' });
  const store = { getState: () => stateOf('owner', { userTrainers }), dispatch: jest.fn() };
  const trainerService = { getList$: jest.fn(getList$) };
  trainersEpics(stream as any, store, servicesWith({ trainerService } as object)).subscribe((action) => {
    userTrainers = userTrainersReducer(userTrainers, action);
  });
  return {
    send: (action: Action) => {
      stream.next(action);
      jest.advanceTimersByTime(400);
    },
    slice: () => userTrainers,
    state: store.getState,
    starts: () => trainerService.getList$.mock.calls.map(([request]) => request.start),
  };
};

beforeEach(() => jest.useFakeTimers());

test('trainers load page by page up to the total, and each location has its own list', () => {
  const page = ({ start: from, locationID = 0 }: Request) => {
    const length = Math.min(30, 40 - from);
    return of({ trainers: Array.from({ length }, (_, index) => ({ id: locationID * 100 + from + index })), total: 40 });
  };
  const { send, slice, starts } = start(page);
  send(actions.getTrainers());
  send(actions.fetchMoreTrainers());
  send(actions.fetchMoreTrainers());
  expect([slice().data.length, slice().isAppending, starts()]).toEqual([40, false, [0, 30]]);
  send(actions.fetchMoreTrainersByLocation(4));
  send(actions.getTrainersByLocation(4));
  send(actions.getTrainersByLocation(1));
  send(actions.fetchMoreTrainersByLocation(4));
  expect([slice().byLocation[4].data.length, slice().byLocation[1].data.length]).toEqual([40, 30]);
});

test('a form knows where a trainer works, also in a business with many trainers', () => {
  const trainers = Array.from({ length: 60 }, (_, index) => ({ id: index + 1, locations: [{ id: 4 }] }));
  const { send, state } = start(({ start: from, count = 60 }) =>
    of({ trainers: trainers.slice(from, from + count), total: 60 }),
  );
  send(actions.getTrainers());
  expect([isTrainerElsewhere(state(), 60, 1), isTrainerElsewhere(state(), 60, 4)]).toEqual([true, false]);
});

test('while a form loads all trainers in the background, the list of a location shows its own loading status', () => {
  const all = new Subject();
  const { send, slice } = start(({ locationID }) => (locationID ? NEVER : all));
  send(inPlace(actions.getTrainers()));
  expect(slice().isLoading).toBe(false);
  send(actions.getTrainersByLocation(4));
  all.next({ trainers: [{ id: 1 }], total: 1 });
  expect([slice().data.length, slice().isLoading]).toEqual([1, true]);
});

test('opening the list of all trainers ends a search, also if a response to the search is still pending', () => {
  const late = new Subject();
  const { send, slice } = start(({ searchTerm }) =>
    searchTerm === 'ta' ? of({ trainers: [{ id: 5 }], total: 1 }) : searchTerm ? late : of({ trainers: [], total: 0 }),
  );
  send(actions.searchTrainerByName('ta'));
  expect(slice()).toMatchObject({ onSearch: true, searchList: [{ id: 5 }] });
  send(actions.searchTrainerByName('tar'));
  send(actions.getTrainers());
  late.next({ trainers: [{ id: 5 }], total: 1 });
  expect(slice()).toMatchObject({ onSearch: false, searchList: [], isLoading: false });
});

test('updateLocationTrainer clears the trainer if none is passed', () => {
  const picked = locationTrainerPicker(undefined, actions.updateLocationTrainer(4, 5));
  expect(picked).toEqual({ pickerLocationID: 4, pickerTrainerID: 5 });
  expect(locationTrainerPicker(picked, actions.updateLocationTrainer(1))).toEqual({
    pickerLocationID: 1,
    pickerTrainerID: null,
  });
});
