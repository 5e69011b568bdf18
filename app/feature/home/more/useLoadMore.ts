import { useCallback, useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { getGroupSettings } from '@/common/group/actions';
import * as Group from '@/common/group/selectors';
import { getLocation } from '@/common/locations/actions';
import { useFocusEffect } from '@/common/navigation/navigationService';
import * as User from '@/common/user/selectors';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { getCustomLinks } from '@/feature/home/customLinks/actions';
import { getClientSummary } from '@/feature/people/profile/actions';
import { getMembership } from '@/feature/purchases/membership/actions';
import { getClubOccupancy, getLocations } from '@/feature/schedule/club/actions';
import { appState } from '@/platform/appState/appState';

/** Loads the data for a client's More screen. The rows update when the responses arrive. */
export const useLoadMore = () => {
  const dispatch = useDispatch();
  const userid = useAppSelector(User.id);
  const hasClubApp = useAppSelector(Group.hasClubAppAddOn);
  useEffect(() => {
    // Load nothing during a sign-out. The user is already removed from the store then, but this screen is still open.
    if (!userid) return;
    dispatch(getGroupSettings());
    dispatch(getCustomLinks());
    if (hasClubApp) dispatch(getLocations());
  }, [dispatch, hasClubApp, userid]);
  // The More tab stays open for days. So reload this data at each visit.
  useFocusEffect(
    useCallback(() => {
      const load = () => {
        if (!userid) return;
        dispatch(getClientSummary(userid));
        dispatch(getLocation());
        if (!hasClubApp) return;
        dispatch(getClubOccupancy());
        dispatch(inPlace(getMembership()));
      };
      load();
      return appState.listen((state) => state === 'active' && load());
    }, [dispatch, hasClubApp, userid]),
  );
};
