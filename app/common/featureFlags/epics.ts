/*
 * Fetches the feature flags for the current user and passes them to the reducer. The request
 * describes the app, user, location and business, and for club members also the club, which has to
 * be fetched first. The state is read once for each getFeatureFlag, so both requests use the same
 * user and location.
 */
import { EMPTY, from, map, mergeMap, of, switchMap } from 'rxjs';
import { updateFeatureFlag } from '@/common/featureFlags/actions';
import type { FlagContext } from '@/common/featureFlags/service';
import { getFeatureFlag } from '@/common/group/actions';
import { catchFailure } from '@/core/requests/helpers';
import { appConstants } from '@/core/server/constants';
import { type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { system } from '@/platform/system/system';

/**
 * Gives `null` for a missing value, but also for 0 and an empty text: 5 becomes '5', 0 becomes
 * `null`.
 */
const text = (value?: string | number) => (value ? String(value) : null);

const contextOf = (state: RootState, { User, Group, WhiteLabel }: Services, clubNumber?: number): FlagContext => {
  const userID = User.id(state, true);
  const { email, role, country } = User.profile(state, userID);
  return {
    app: {
      appCode: WhiteLabel.appCode(),
      productPreset: Group.settings(state)?.addons?.featurePreset,
      versionApp: text(system.appVersion),
      versionCodePush: text(appConstants.codePushVersion),
    },
    user: { userId: text(userID), email, userRole: role, country },
    location: { locationId: text(User.getLocationFromProfile(state)), clubNumber },
    group: { groupId: text(User.groupID(state)) },
  };
};

/**
 * A new getFeatureFlag cancels the request that is still running, so that flags worked out for an
 * earlier state don't arrive late.
 */
export const getFeatureFlagEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(getFeatureFlag),
    switchMap(() => {
      const { User, extensionService, FeatureFlagService } = services;
      const state = getState();
      const clubMember = User.isXolClient(state);
      const locationID = User.getLocationFromProfile(state);
      // A club member's flags depend on the club. Without a location the club is unknown, so don't request the flags yet.
      if (clubMember && !locationID) return EMPTY;
      // Other users skip the club request. The single `undefined` lets them take the same path
      // below, without a club number.
      const club = clubMember && locationID ? extensionService.getJxUserClub$(locationID) : of(undefined);
      // If the club request fails, the flags aren't requested either, and the state keeps its
      // flags. The failure is caught in here so that the epic goes on listening.
      return from(club).pipe(
        mergeMap((found) =>
          FeatureFlagService.getFeatureFlag$({
            project: 'tessory',
            ContextAttributes: contextOf(state, services, found?.clubNo),
          }),
        ),
        map(updateFeatureFlag),
        catchFailure(),
      );
    }),
  );
