import { defer, EMPTY, of, Subject, throwError } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import { unitsChanged } from '@/common/units/actions';
import * as User from '@/common/user/selectors';
import type { Action } from '@/core/store/action';
import {
  getClubOccupancy,
  getLocations,
  saveLocations,
  setClubUserLocation,
  toggleFavoriteLocation,
} from '@/feature/schedule/club/actions';
import { clubEpics } from '@/feature/schedule/club/epics';
import { clubReducer } from '@/feature/schedule/club/reducer';

const occupancy = { currentOccupancy: 12, maxOccupancy: 90 };

const start = () => {
  const actions = new Subject<Action>();
  let club = clubReducer(undefined, { type: '' });
  const services: any = {
    User,
    clubService: {
      get$: jest.fn(() => of(occupancy)),
      addFavoriteClub$: jest.fn(() => of({})),
      removeFavoriteClub$: jest.fn(() => throwError(() => new Error('lost'))),
    },
    locationService: { getList$: jest.fn() },
  };
  const store = { getState: () => stateOf('clubClient', { club }), dispatch: jest.fn() };
  const send = (action: Action) => {
    club = clubReducer(club, action);
    actions.next(action);
  };
  clubEpics(actions as any, store, services).subscribe(send);
  const groupID = User.groupID(stateOf('clubClient')) ?? 0;
  return { send, services, getClub: (id: number) => club.byGroup[groupID]?.locationById[id] };
};
const answer = { locations: [{ id: 2, name: 'Pier', distance: 4 }] };

test('an occupancy that is loaded before the clubs is stored once they are loaded', () => {
  const { send, services, getClub } = start();
  services.locationService.getList$.mockReturnValue(of(answer));
  send(getClubOccupancy());
  expect(services.clubService.get$).toHaveBeenCalledWith(2);
  expect(getClub(2)).toBeUndefined();
  send(getLocations());
  expect(getClub(2)?.occupancy).toEqual(occupancy);

  // If the occupancy can't be reloaded, the old one is removed.
  services.clubService.get$.mockReturnValue(throwError(() => new Error('lost')));
  send(getClubOccupancy());
  expect(getClub(2)).toEqual({ ...answer.locations[0], occupancy: undefined });
});

test('only the newest request for the list counts, and a request without a position keeps the distances', () => {
  const { send, services, getClub } = start();
  const [first, second] = [new Subject<typeof answer>(), new Subject<typeof answer>()];
  services.locationService.getList$.mockReturnValueOnce(first).mockReturnValueOnce(second);
  send(getLocations());
  send(setClubUserLocation({ latitude: 47.6, longitude: -122.3 }));
  send(getLocations());
  expect(services.locationService.getList$.mock.calls.map(([, latlng]: string[]) => latlng)).toEqual([
    '',
    '47.6,-122.3',
  ]);
  second.next(answer);
  first.next({ locations: [{ id: 2, name: 'Pier', distance: 0 }] });
  expect(getClub(2)?.distance).toBe(4);
});

test('a favorite changes only after the server has confirmed', async () => {
  const { send, getClub } = start();
  send(saveLocations(User.groupID(stateOf('clubClient')) ?? 0, answer));
  send(toggleFavoriteLocation(2, false));
  // The epic first checks the connection, which is asynchronous.
  await new Promise(setImmediate);
  expect(getClub(2)).toMatchObject({ isFavorite: true, distance: 4 });
  send(toggleFavoriteLocation(2, true));
  await new Promise(setImmediate);
  expect(getClub(2)?.isFavorite).toBe(true);
});

test('after a change of units, the old distances aren’t shown in the new unit', () => {
  const { send, getClub } = start();
  send(saveLocations(User.groupID(stateOf('clubClient')) ?? 0, answer));
  send(unitsChanged());
  expect(getClub(2)).toEqual({ id: 2, name: 'Pier' });
});

test('a favorite that is saved while the clubs are loading stays', async () => {
  const { send, services, getClub } = start();
  send(saveLocations(User.groupID(stateOf('clubClient')) ?? 0, answer));
  const older = new Subject<typeof answer>();
  const responses = [older, of({ locations: [{ ...answer.locations[0], isFavorite: true }] })];
  services.locationService.getList$.mockReturnValue(defer(() => responses.shift() ?? EMPTY));
  send(getLocations());
  send(toggleFavoriteLocation(2, false));
  await new Promise(setImmediate);
  older.next(answer);
  expect(getClub(2)?.isFavorite).toBe(true);
});
