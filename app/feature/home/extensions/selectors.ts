/*
 * Combines the user's id, profile and club data into one object for extensions, and returns the
 * same object until an input changes.
 */
import { createSelector } from 'reselect';
import { getJxClubData } from '@/common/extensions/selectors';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import type { UserInfo } from '@/feature/home/extensions/types';

const ownId = (state: RootState) => User.id(state, true);

/**
 * Fields are picked by name, so other profile fields don't reach the extensions.
 */
export const getUserInfo = createSelector(
  [ownId, (state: RootState) => User.profile(state, ownId(state)), getJxClubData],
  (id, { firstName, lastName, email, role }, club): UserInfo => ({ id, firstName, lastName, email, role, club }),
);
