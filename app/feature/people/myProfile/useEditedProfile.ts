import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { getUserProfiles } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import type { UserProfile } from '@/common/user/types';
import { getConnectivityInfo } from '@/core/connectivity/selectors';
import { useAppSelector } from '@/core/store/select';

/**
 * Returns the profile to edit, and reloads it. `undefined` until it has been loaded once. The form merges the user's changes
 * into the reloaded profile.
 */
export const useEditedProfile = (id: number) => {
  const dispatch = useDispatch();
  const isOnline = useAppSelector(getConnectivityInfo);
  useEffect(() => {
    if (isOnline) dispatch(getUserProfiles([id]));
  }, [dispatch, id, isOnline]);
  const profile = useAppSelector((state) => User.profileById(state, id));
  const isOwn = useAppSelector((state) => User.id(state, true)) === id;
  // Let the form wait until the whole profile is loaded. If a client was opened offline, the store has only the data
  // of the client's list row, and the form would show all other fields as empty.
  const isLoaded = profile?.id && (isOwn || profile.timestamp);
  return isLoaded ? (profile as UserProfile & { id: number }) : undefined;
};
