import { FeaturePresets, type GroupSettings } from '@/common/group/types';
import { StaffRole, type UserProfile, userTypes } from '@/common/user/types';
import type { RootState } from '@/core/store/state';

/*
 * The selectors for the current user and the selected user, on which the selectors of users and businesses are based. Other
 * code uses them through `User` and `Group`.
 */

const EMPTY: UserProfile = Object.freeze({});
const RANKS: readonly unknown[] = Object.values(StaffRole);

/**
 * The id of the selected user, whose data screens and requests use: the client while a trainer works in a client's account,
 * otherwise the current user. With `own`, always the current user. 0 if nobody is signed in.
 */
export const id = (state: RootState, own = false): number =>
  (!own && isTrainer(state) && state.session.userid) || state.user.userid || 0;

/** True for staff of any role. */
export const isTrainer = (state: RootState) => state.user.accounttype === userTypes.trainer;
/** True for clients, which includes the members and guests of a club. */
export const isClient = (state: RootState) => state.user.accounttype === userTypes.client;

export const profile = (state: RootState, userID = id(state)): UserProfile => state.userProfile[userID] ?? EMPTY;
export const ownProfile = (state: RootState) => profile(state, id(state, true));

export const isFrontdesk = (state: RootState) => isTrainer(state) && ownProfile(state).isFrontdesk === true;

/** True if the user has this role or a higher one. Checks the selected user or, with `own`, always the current user. */
export const hasPrivilege = (state: RootState, privilege: StaffRole, own: boolean) =>
  RANKS.indexOf(profile(state, id(state, own)).role) >= RANKS.indexOf(privilege);

/** The settings of the current user's business. They are the same for every selected user. */
export const groupSettings = (state: RootState): GroupSettings | undefined => state.groupSettings[id(state, true)];

const CLUB_PRESETS: readonly unknown[] = [
  FeaturePresets.XolManage,
  FeaturePresets.XolEngage,
  FeaturePresets.XolComplete,
  FeaturePresets.XolLite,
  FeaturePresets.XolConnect,
];
/** True if the business uses the parent company's club system. */
export const isClub = (state: RootState) => CLUB_PRESETS.includes(groupSettings(state)?.addons?.featurePreset);

export const isProspectUser = (state: RootState) => Boolean(ownProfile(state).prospect);
/** True if the current user is a guest and can become a member in the app. */
export const isConvertProspectEnable = (state: RootState) =>
  isProspectUser(state) && groupSettings(state)?.addons?.xol?.convertProspectEnabled === true;
