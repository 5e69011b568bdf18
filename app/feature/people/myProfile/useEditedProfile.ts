import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { getUserProfiles } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import type { UserProfile } from '@/common/user/types';
import { useAppSelector } from '@/core/store/select';

/** The profile as the server has it by now; nothing until one has been loaded. The form lays its changes over it. */
export const useEditedProfile = (id: number) => {
  const dispatch = useDispatch();
  useEffect(() => {
    dispatch(getUserProfiles([id]));
  }, [dispatch, id]);
  const profile = useAppSelector((state) => User.profileById(state, id));
  return profile?.id ? (profile as UserProfile & { id: number }) : undefined;
};
