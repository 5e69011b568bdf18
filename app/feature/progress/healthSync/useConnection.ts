import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { getUserSettings } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { getConnectivityInfo } from '@/core/connectivity/selectors';
import type { connectedType } from '@/core/externalLinks/externalLinks';
import { useAppSelector } from '@/core/store/select';

type Setting = (typeof connectedType)[keyof typeof connectedType];

/**
 * Returns whether the signed-in user has connected an account of another company, such as Fitbit. Reloads the user's settings
 * when the screen opens.
 */
export const useConnection = (setting: Setting) => {
  const dispatch = useDispatch();
  const userid = useAppSelector((state) => User.id(state, true));
  useEffect(() => {
    dispatch(getUserSettings({ userid }));
  }, [dispatch, userid]);
  return {
    isConnected: useAppSelector((state) => User.settings(state, true)[setting] === true),
    connectivityInfo: useAppSelector(getConnectivityInfo),
  };
};
