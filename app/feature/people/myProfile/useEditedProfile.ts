import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { getUserProfiles } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import type { UserProfile } from '@/common/user/types';
import { getConnectivityInfo } from '@/core/connectivity/selectors';
import { useAppSelector } from '@/core/store/select';

/** The profile as the server has it by now; nothing until one has been loaded. The form lays its changes over it. */
export const useEditedProfile = (id: number) => {
  const dispatch = useDispatch();
  const isOnline = useAppSelector(getConnectivityInfo);
  useEffect(() => {
    if (isOnline) dispatch(getUserProfiles([id]));
  }, [dispatch, id, isOnline]);
  const profile = useAppSelector((state) => User.profileById(state, id));
  const isOwn = useAppSelector((state) => User.id(state, true)) === id;
  // Who was opened without reception has no more than their row of a list, and all else would seem to be empty.
  const isLoaded = profile?.id && (isOwn || profile.timestamp);
  return isLoaded ? (profile as UserProfile & { id: number }) : undefined;
};
