/*
 * Checks which units apply to a user, how heights are split, and how the epics pass units on. The
 * epics get a real `RequestService`, so the test reads the header that a request would carry.
 */
import { Subject } from 'rxjs';
import { inSessionOf, stateOf } from '@/common/testing/people';
import { updateUnitsRequestService } from '@/common/units/epics';
import * as Units from '@/common/units/units';
import { clearData, userSettingsChanged } from '@/core/appEvents/actions';
import { RequestService } from '@/core/server/RequestService';

const metric = { unitWeight: 'kg', unitDistance: 'km', unitBodystats: 'cm' };

test("uses the current user's units, or the default ones", () => {
  const trainer = stateOf('trainer');
  expect(Units.units(trainer)).toEqual(metric);
  expect(Units.units(inSessionOf(trainer, 'fullClient'))).toEqual(metric);
  expect(Units.units({ ...trainer, userSettings: { 5: { unitWeight: 'kg' } } })).toEqual({
    ...Units.DEFAULT_UNITS,
    unitWeight: 'kg',
  });
  expect(Units.units()).toBe(Units.DEFAULT_UNITS);
  expect(Units.unitsShort(stateOf('fullClient'))).toMatchObject({ unitDistance: 'mi', unitBodystats: 'in' });
  // Two separate states with equal settings must give the same object, not just an equal one.
  expect(Units.units(stateOf('trainer'))).toBe(Units.units({ ...trainer }));
});

test('a height is split into whole feet and inches', () => {
  // 71.8 is rounded to 72, which is 6 × 12, so the result is 6 feet 0 and not 5 feet 12.
  expect([70, 71.8, 60].map(Units.inchesToFoot)).toEqual([
    { foot: 5, inches: 10 },
    { foot: 6, inches: 0 },
    { foot: 5, inches: 0 },
  ]);
});

test('new units are sent with the next request and to the widgets, and removed at sign-out', () => {
  const requestService = new RequestService('https://api.test');
  const setUnits = jest.fn();
  const actions = new Subject<any>();
  const emitted = jest.fn();
  let state = stateOf('fullClient');
  const services: any = { Units, RequestService: requestService, SharedGroupPrefs: { setUnits } };
  updateUnitsRequestService(actions as any, { getState: () => state, dispatch: jest.fn() }, services).subscribe(
    emitted,
  );

  // `getState` reads this variable at each event, so it must change before the action. The setting
  // is called `unitBodystat`, but the header has `unitBodystats`.
  state = { ...state, userSettings: { 11: { unitWeight: 'kg', unitDistance: 'km', unitBodystat: 'cm' } } };
  actions.next(userSettingsChanged());
  expect(JSON.parse(requestService.buildHeaders().Units)).toEqual(metric);
  expect(setUnits).toHaveBeenCalledWith(metric);
  actions.next(clearData());
  expect(requestService.buildHeaders().Units).toBeUndefined();
  // Whatever an epic emits would be dispatched as an action, so these must stay silent.
  expect(emitted).not.toHaveBeenCalled();
});
