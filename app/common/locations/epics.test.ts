/*
 * Tests the way of a location from the request to the store, one part at a time. The epics run
 * with a mocked service, the reducer with plain actions, and the real service with a fake server.
 */
import { firstValueFrom, of, Subject, throwError } from 'rxjs';
import { addLocation, getLocation, getLocationById } from '@/common/locations/actions';
import { locationEpics } from '@/common/locations/epics';
import { locationReducer } from '@/common/locations/reducer';
import { LocationService } from '@/common/locations/service';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';

// The first request fails and the next two succeed on the same subscription, so the test breaks if
// a failure ends the epics' stream.
test('a location is stored for its user, also after a failed request', () => {
  const actions = new Subject<any>();
  const get$ = jest.fn((id: number) => of({ id, name: `Location ${id}` }));
  const emitted: unknown[] = [];
  const store = { getState: () => stateOf('clubClient'), dispatch: jest.fn() };
  // The epics take the user selectors from the services, so `User` has to be passed in along with
  // the mocked service.
  const services: any = { User, locationService: { get$ } };
  locationEpics(actions as any, store, services).subscribe((action) => emitted.push(action));

  get$.mockReturnValueOnce(throwError(() => new Error('refused')));
  actions.next(getLocation());
  expect(emitted).toEqual([]);
  actions.next(getLocation());
  actions.next(getLocationById(12, 3));
  // For `getLocation`, both the user id 21 and the location id 2 come from the state; for
  // `getLocationById`, 12 and 3 come from the payload.
  expect(emitted).toEqual([
    addLocation(21, { id: 2, name: 'Location 2' }),
    addLocation(12, { id: 3, name: 'Location 3' }),
  ]);
});

test('a response with fewer fields keeps the stored ones', () => {
  const stored = locationReducer({}, addLocation(21, { id: 2, name: 'Harbour', city: 'Northport' }));
  expect(locationReducer(stored, addLocation(21, { id: 2, name: 'Harbour East' }))).toEqual({
    21: { id: 2, name: 'Harbour East', city: 'Northport' },
  });
});

test("an opening day that can't be read is left out", async () => {
  const monday = { weekDay: 'Monday' };
  // Covers both kinds of gap: `city` is `null` and must disappear, and of three opening days only
  // the one with a `weekDay` may stay.
  fakeServer(() => ({ data: { id: 2, name: 'Harbour', city: null, workingHours: [monday, { weekDay: null }, null] } }));
  const place = await firstValueFrom(new LocationService(new RequestService('https://api.test')).get$(2));
  expect(place).toEqual({ id: 2, name: 'Harbour', workingHours: [monday] });
});
