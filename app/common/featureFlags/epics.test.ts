/*
 * Tests the request for the feature flags and how its response is merged into the state. The epic
 * runs with real selectors on prepared people, while the flag and club requests are fakes whose
 * arguments are checked. Emitted actions are only collected; the last test calls the reducer
 * directly.
 */
import { of, Subject, throwError } from 'rxjs';
import { updateFeatureFlag } from '@/common/featureFlags/actions';
import { getFeatureFlagEpic } from '@/common/featureFlags/epics';
import { featureFlagsReducer } from '@/common/featureFlags/reducer';
import { getFeatureFlag } from '@/common/group/actions';
import * as Group from '@/common/group/selectors';
import { type PersonKey, people, stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import type { RootState } from '@/core/store/state';

/**
 * Runs the epic for one person. `ask` stands for one dispatched getFeatureFlag, and the fakes are
 * returned so that a test can inspect or replace their answers.
 */
const run = (state: RootState) => {
  const getFeatureFlag$ = jest.fn((_request: { project: string; ContextAttributes: object }) =>
    of({ enableInAppBanner: true }),
  );
  const getJxUserClub$ = jest.fn((_locationID: number) => of({ clubNo: 771 }));
  const services: any = {
    User,
    Group,
    WhiteLabel,
    FeatureFlagService: { getFeatureFlag$ },
    extensionService: { getJxUserClub$ },
  };
  const actions = new Subject<any>();
  const emitted: unknown[] = [];
  getFeatureFlagEpic(actions as any, { getState: () => state, dispatch: jest.fn() }, services).subscribe((action) =>
    emitted.push(action),
  );
  return { ask: () => actions.next(getFeatureFlag()), emitted, getFeatureFlag$, getJxUserClub$ };
};

test('requests the flags for the current user, location, business and app', () => {
  const { ask, emitted, getFeatureFlag$ } = run(stateOf('trainer'));
  ask();
  // The first argument of the first call. Ids are numbers in the state and strings in the request,
  // so user 5 becomes '5'. A trainer isn't a club member, so there is no club number.
  expect(getFeatureFlag$.mock.calls[0][0]).toMatchObject({
    project: 'tessory',
    ContextAttributes: {
      app: { productPreset: 'DefaultQuillmoor', versionCodePush: null },
      user: { userId: '5', userRole: 'trainer' },
      location: { locationId: '1', clubNumber: undefined },
      group: { groupId: '10' },
    },
  });
  expect(emitted).toEqual([updateFeatureFlag({ enableInAppBanner: true })]);
});

test("a club member's request names their club, and isn't sent without a location", () => {
  const member = run(stateOf('clubClient'));
  member.ask();
  // The club is looked up by the member's location, 2, and its number, 771, goes into the flag
  // request.
  expect(member.getJxUserClub$).toHaveBeenCalledWith(2);
  expect(member.getFeatureFlag$.mock.calls[0][0]).toMatchObject({
    ContextAttributes: { location: { locationId: '2', clubNumber: 771 } },
  });

  const key: PersonKey = 'clubClient';
  const { id } = people[key].profile;
  // Replaces the profile with one that has only an id, so the member has no location.
  const nowhere = run(stateOf(key, { userProfile: { [id]: { id } } }));
  nowhere.ask();
  expect(nowhere.getFeatureFlag$).not.toHaveBeenCalled();
});

test('a failed request leaves the flags unchanged, and the next one works', () => {
  const { ask, emitted, getFeatureFlag$ } = run(stateOf('trainer'));
  // Applies to the first request only; the second one gets the default answer of `run` again.
  getFeatureFlag$.mockReturnValueOnce(throwError(() => new Error('refused')));
  ask();
  expect(emitted).toEqual([]);
  ask();
  expect(emitted).toHaveLength(1);
});

test("a response keeps the flags that it doesn't contain", () => {
  // The response changes one flag, adds one that the app doesn't know, and leaves out the redesign
  // flag, which must stay true.
  const before = { flags: { isRedesignDashboardEnabled: true, enableInAppBanner: false } };
  expect(featureFlagsReducer(before, updateFeatureFlag({ enableInAppBanner: true, newFlag: 'on' }))).toEqual({
    flags: { isRedesignDashboardEnabled: true, enableInAppBanner: true, newFlag: 'on' },
  });
});
