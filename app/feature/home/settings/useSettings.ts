import { useDispatch } from 'react-redux';
import { saveUserSettings } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import type { UserSettings } from '@/common/user/types';
import { useAppSelector } from '@/core/store/select';

/** Returns the selected user's settings, and a function to change some of them. */
export const useSettings = () => {
  const dispatch = useDispatch();
  const userid = useAppSelector((state) => User.id(state));
  const settings = useAppSelector((state) => User.settings(state));
  const save = (userSettings: UserSettings) => void dispatch(saveUserSettings({ userid, userSettings }));
  return { settings, save };
};
