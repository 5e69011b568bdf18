import { concat, defer, forkJoin, map, mergeMap, of, takeUntil } from 'rxjs';
import { getExtToken, updateExtensionsConfig } from '@/common/extensions/actions';
import { getFeatureFlag, groupSettingsDocument, loadingGroupSettings } from '@/common/group/actions';
import type { GroupSettings } from '@/common/group/types';
import { getLocation } from '@/common/locations/actions';
import { convertHeight, DEFAULT_UNITS, METRIC_UNITS } from '@/common/units/units';
import { saveClientsList, userProfileAction, userSettingsDocument } from '@/common/user/actions';
import { getUserLocations, getUserProfiles } from '@/common/user/requests/actions';
import type { ProfilesAnswer } from '@/common/user/requests/types';
import { sortContactByName } from '@/common/user/sortContactByName';
import type { ClientListUser, UserProfile, UserSettings } from '@/common/user/types';
import { updateBranding } from '@/common/whiteLabel/actions';
import { userSettingsChanged } from '@/core/appEvents/actions';
import { catchFailure, NO_OP } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import { userGroupGetList } from '@/feature/community/groups/actions';
import { fetchThreadList } from '@/feature/community/messenger/actions/threads';
import { devicePing } from '@/feature/notifications/pushes/actions';
import { getTrainers } from '@/feature/people/clients/actions/trainers';
import { getClientSummary } from '@/feature/people/profile/actions';
import { logoutClearUserData, logoutUser } from '@/feature/signIn/login/actions';
import {
  settingsSetupComplete,
  setupFailed,
  startFirstTimeExpirience,
  updatePermissions,
} from '@/feature/signIn/loginSequence/actions';
import { checkProspectExpirationStatus } from '@/feature/signIn/prospectSignUp/actions';

type Loaded = {
  settings: UserSettings;
  groupSettings: GroupSettings;
  permissions: boolean;
  trainer?: UserProfile;
  clients: ClientListUser[];
};

const firstProfile = ({ usrProfile }: ProfilesAnswer): UserProfile | undefined => {
  if (!usrProfile) throw new Error('The answer holds no profiles');
  return usrProfile[0];
};

/**
 * Converts the height in a profile from centimetres to the user's unit. The profile is requested before the app knows this
 * unit.
 */
const withHeightFor = (profile: UserProfile, { unitBodystat = DEFAULT_UNITS.unitBodystats }: UserSettings) => {
  if (!profile.height || unitBodystat === METRIC_UNITS.unitBodystats) return profile;
  return { ...profile, height: convertHeight(profile.height, unitBodystat) };
};

/** The order matters: the data must be in the store before the action that completes the setup. */
const buildBatch = (
  userid: number,
  isTrainer: boolean,
  profile: UserProfile | undefined,
  { settings, groupSettings, permissions, trainer, clients }: Loaded,
): Action[] => [
  userSettingsDocument(userid, settings),
  userSettingsChanged(),
  groupSettingsDocument(userid, groupSettings),
  userProfileAction(userid, profile ? withHeightFor(profile, settings) : null),
  updateExtensionsConfig(groupSettings),
  updateBranding(),
  updatePermissions(permissions),
  saveClientsList(clients),
  isTrainer ? getUserLocations() : getLocation(),
  isTrainer ? NO_OP : getClientSummary(userid),
  getUserProfiles(clients.map(({ id }) => id)),
  settingsSetupComplete(),
  trainer && profile?.trainerID ? userProfileAction(profile.trainerID, withHeightFor(trainer, settings)) : NO_OP,
  isTrainer ? getTrainers() : NO_OP,
  devicePing(),
  fetchThreadList(),
  userGroupGetList(),
  getExtToken(),
  checkProspectExpirationStatus(),
  getFeatureFlag(),
];

/** Loads all data that the app needs after a sign-in, and stores it in one step. If any request fails, nothing is stored. */
export const firstTimeEpic: Epic = (
  actions,
  { getState },
  { User, userService, groupService, messengerService, PushNotifications },
) =>
  actions.pipe(
    ofType(startFirstTimeExpirience),
    mergeMap(() => {
      const state = getState();
      if (!User.isSignedIn(state)) return of(setupFailed());
      const isTrainer = User.isTrainer(state);
      const userid = User.id(state, true);

      const load$ = (trainerID?: number) =>
        forkJoin({
          settings: userService.getUserSettings$(userid).pipe(map(({ data }) => data.stats)),
          groupSettings: groupService.getSettings$(User.groupID(state)).pipe(map(({ data }) => data)),
          // If the permission for notifications can't be checked, it counts as missing. Then one of the steps asks for it.
          permissions: defer(PushNotifications.checkPermissions).pipe(catchFailure(false)),
          trainer: trainerID
            ? userService.getProfile$(trainerID).pipe(map(({ data }) => firstProfile(data)))
            : of(undefined),
          thread: trainerID
            ? messengerService.getThread({ recipients: [trainerID], userID: userid, view: 'userList' })
            : of(undefined),
          clients: isTrainer
            ? userService
                .getClientsList$({ view: 'allActive' }, { isListRequired: true })
                .pipe(map(({ users }) => sortContactByName(users, true)))
            : of([]),
        });

      return userService.getProfile$(userid).pipe(
        map(({ data }) => firstProfile(data)),
        mergeMap((profile) =>
          concat(
            load$(profile?.trainerID).pipe(
              mergeMap((loaded) => buildBatch(userid, isTrainer, profile, loaded)),
              catchFailure(setupFailed()),
            ),
            of(loadingGroupSettings(true)),
          ),
        ),
        catchFailure(setupFailed()),
        // Stops at a sign-out, so that the next user doesn't get this user's data.
        takeUntil(actions.pipe(ofType(logoutUser, logoutClearUserData))),
      );
    }),
  );
