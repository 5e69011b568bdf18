import { FeaturePresets, type GroupSettings } from '@/common/group/types';
import { StaffRole, type UserProfile, userTypes } from '@/common/user/types';
import type { RootState } from '@/core/store/state';

/*
 * Who is signed in, and whose data is on screen: what the selectors of the user and of the business both rest on.
 * Others read it through `User` and `Group`.
 */

const EMPTY: UserProfile = Object.freeze({});
const RANKS: readonly unknown[] = Object.values(StaffRole);

/**
 * The user whose data the screens and requests work on: the client while a trainer works inside a client's session, else
 * the signed-in user, which `own` asks for in any case. 0 when nobody is signed in.
 */
export const id = (state: RootState, own = false): number =>
  (!own && isTrainer(state) && state.session.userid) || state.user.userid || 0;

/** Every staff role is a trainer. */
export const isTrainer = (state: RootState) => state.user.accounttype === userTypes.trainer;
/** Members and guests of a club too. */
export const isClient = (state: RootState) => state.user.accounttype === userTypes.client;

export const profile = (state: RootState, userID = id(state)): UserProfile => state.userProfile[userID] ?? EMPTY;
export const ownProfile = (state: RootState) => profile(state, id(state, true));

export const isFrontdesk = (state: RootState) => isTrainer(state) && ownProfile(state).isFrontdesk === true;

/** Does the user hold the privilege, by their own role or by a higher one? */
export const hasPrivilege = (state: RootState, privilege: StaffRole, own: boolean) =>
  RANKS.indexOf(profile(state, id(state, own)).role) >= RANKS.indexOf(privilege);

/** There is one business, the signed-in user's, whoever is on screen. */
export const groupSettings = (state: RootState): GroupSettings | undefined => state.groupSettings[id(state, true)];

const CLUB_PRESETS: readonly unknown[] = [
  FeaturePresets.XolManage,
  FeaturePresets.XolEngage,
  FeaturePresets.XolComplete,
  FeaturePresets.XolLite,
  FeaturePresets.XolConnect,
];
/** Does the business run on the parent firm's club system? */
export const isClub = (state: RootState) => CLUB_PRESETS.includes(groupSettings(state)?.addons?.featurePreset);

export const isProspectUser = (state: RootState) => Boolean(ownProfile(state).prospect);
/** May the signed-in guest become a member in the app? */
export const isConvertProspectEnable = (state: RootState) =>
  isProspectUser(state) && groupSettings(state)?.addons?.xol?.convertProspectEnabled === true;
