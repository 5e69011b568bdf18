import {
  bufferCount,
  catchError,
  concatMap,
  debounceTime,
  EMPTY,
  filter,
  from,
  map,
  mergeMap,
  type Observable,
  of,
  switchMap,
} from 'rxjs';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { userProfileAssign, userProfilesUpdate, userProfileUpdate } from '@/common/user/actions';
import {
  getNonCachedUserProfiles,
  getUserProfiles,
  refreshClientList,
  refreshUserProfiles,
  saveCertifications,
  saveUserProfile,
  userGetConsultation,
} from '@/common/user/requests/actions';
import { uploadUserProfileData } from '@/common/user/requests/serverRequests';
import type { ProfileChanges } from '@/common/user/requests/types';
import * as User from '@/common/user/selectors';
import type { UserProfile } from '@/common/user/types';
import { endForm } from '@/common/workflow/endForm';
import { updateSharedPrefs } from '@/core/appEvents/actions';
import { fullRefreshApp } from '@/core/appState/actions';
import { catchFailure, handleServerError, ifConnected } from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
import { repeatIf } from '@/core/requests/repeatIf';
import type { Action } from '@/core/store/action';
import { type ActionStream, combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { updateMessageId } from '@/feature/community/messenger/actions/messageStore';

const requestUserProfiles = (
  ids: number[],
  actions: ActionStream,
  { getState }: StoreHandle,
  { userService, Units, DateHelper }: Services,
): Observable<Action> => {
  const getUnit = () => Units.units(getState()).unitBodystats;
  const unit = getUnit();
  const saved = actions.pipe(
    ofType(userProfileUpdate, userProfileAssign),
    filter(({ payload }) => ids.includes(payload.userid)),
  );
  return userService.getProfiles$(ids, unit).pipe(
    repeatIf(saved),
    mergeMap(({ usrProfile }): Observable<Action> => {
      if (!usrProfile) return EMPTY;
      // The heights in the response are in the unit that was requested. If the user has changed the unit meanwhile,
      // request the profiles again.
      if (unit !== getUnit()) return of(getUserProfiles(ids));
      const timestamp = DateHelper.getTimeStamp();
      return of(
        userProfilesUpdate(Object.fromEntries(usrProfile.map((profile) => [profile.id, { ...profile, timestamp }]))),
      );
    }),
    catchFailure(),
  );
};

const getUserProfilesEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(getUserProfiles),
    mergeMap(({ payload }) => requestUserProfiles(payload.userid, actions, store, services)),
  );

/**
 * Loads no profiles while the user scrolls through a list. When the list has stopped, loads those that were requested
 * last.
 */
const getNonCachedUserProfilesEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(getNonCachedUserProfiles),
    debounceTime(1000),
    mergeMap(({ payload: { ids = [] } }) => {
      const missing = services.User.usersNeedDownloadProfile(ids, store.getState().userProfile);
      return missing.length ? requestUserProfiles(missing, actions, store, services) : EMPTY;
    }),
  );

/** Many screens show a client's trainer, but they only request missing profiles. So reload the trainer's profile here. */
const refreshTrainerEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(fullRefreshApp),
    map(() => User.profile(getState(), User.id(getState(), true)).trainerID),
    filter(Boolean),
    map((trainerID) => getUserProfiles([trainerID])),
  );

/** The number of profiles in one request. A trainer may have thousands. */
const PORTION = 100;
const refreshUserProfilesEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(refreshUserProfiles),
    switchMap(() => {
      const ids = Object.keys(store.getState().userProfile).map(Number).filter(Boolean);
      return from(ids).pipe(
        bufferCount(PORTION),
        concatMap((portion) => requestUserProfiles(portion, actions, store, services)),
      );
    }),
  );

/** Moves the edited units to the profile's settings, where they are stored. Requests have them next to the other fields. */
const prepareParamsForProfileStore = ({
  unitBodystats,
  unitDistance,
  unitWeight,
  ...profile
}: ProfileChanges): UserProfile => {
  const edited = Object.entries({ bodystats: unitBodystats, distance: unitDistance, weight: unitWeight });
  const units = Object.fromEntries(edited.filter(([, unit]) => unit));
  return Object.keys(units).length ? { ...profile, settings: { ...profile.settings, units } } : profile;
};

const saveProfile = (
  { userid, userProfile, unitBodystats, shouldAssign }: ReturnType<typeof saveUserProfile>['payload'],
  state: RootState,
  services: Services,
) => {
  const store = shouldAssign ? userProfileAssign : userProfileUpdate;
  const isOwn = userid === services.User.id(state, true);
  // Without a given unit, the height is in the current user's unit.
  const unit = unitBodystats ?? services.Units.units(state).unitBodystats;
  return uploadUserProfileData(services.userService, userProfile, unit).pipe(
    endForm(services, () => [
      store(userid, prepareParamsForProfileStore(userProfile)),
      updateSharedPrefs(),
      // The client list doesn't contain the trainer's own profile. So after a change of that profile, the list can be
      // reloaded silently.
      isOwn ? inPlace(refreshClientList()) : refreshClientList(),
    ]),
    catchError(handleServerError(strings.dialogs.errorSave)),
    ifConnected,
  );
};

const saveUserProfileEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(saveUserProfile),
    mergeMap(({ payload }) => saveProfile(payload, getState(), services)),
  );

const saveCertificatesEpic: Epic = (actions, { getState }, { User, userService }) =>
  actions.pipe(
    ofType(saveCertifications),
    mergeMap(({ payload: { userid, certificate } }) => {
      const { certificates = [] } = User.profile(getState(), userid);
      return userService.setCertificate$(userid, certificate, !certificates.includes(certificate)).pipe(
        map((saved) => userProfileAssign(userid, { certificates: saved })),
        catchError(handleServerError(strings.dialogs.errorSave)),
        ifConnected,
      );
    }),
  );

const { EditProfile, EditProfileReimagine, MyProfile, Profile } = RouteNames;

export const profileEpics = combineEpics(
  // Also reload the profile after a new message, because the profile shows the time of the last message.
  reloadEpic([Profile], ({ id }) => getUserProfiles([id]), updateMessageId),
  reloadEpic([Profile], ({ id }, { user }) => (user.userConsulation[id] ? userGetConsultation(id) : [])),
  reloadEpic([EditProfile, EditProfileReimagine], (params, state) =>
    getUserProfiles([params?.clientId ?? User.id(state, true)]),
  ),
  reloadEpic([MyProfile, 'More', 'MoreReimagine'], (_params, state) => getUserProfiles([User.id(state, true)])),
  getUserProfilesEpic,
  getNonCachedUserProfilesEpic,
  refreshTrainerEpic,
  refreshUserProfilesEpic,
  saveUserProfileEpic,
  saveCertificatesEpic,
);
