import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { getLocations, setClubUserLocation } from '@/feature/schedule/club/actions';
import { getClubs } from '@/feature/schedule/club/selectors';
import { getUserLocation } from '@/platform/location/location';

/** Returns the clubs of the business. Their distances are added as soon as the device has reported its position. */
export const useClubs = () => {
  const dispatch = useDispatch();
  useEffect(() => {
    dispatch(getLocations());
    getUserLocation().then((position) => {
      if (!position) return;
      dispatch(setClubUserLocation(position));
      dispatch(getLocations(position.latitude, position.longitude));
    });
  }, [dispatch]);
  return useAppSelector(getClubs);
};
