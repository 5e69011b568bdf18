import { useCallback, useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import {
  getClubOnlineCampaigns,
  getProspectLocations,
  setProspectLocationsLoading,
} from '@/feature/signIn/prospectSignUp/actions';
import { prospectLocationUtils } from '@/feature/signIn/prospectSignUp/prospectLocationUtils';
import { prospectSignUpSelectors as selectors } from '@/feature/signIn/prospectSignUp/selectors';
import type { ProspectLocation } from '@/feature/signIn/prospectSignUp/types';
import { useSearchData } from '@/ui/inputs/useSearchData';

const searched = ({ locationName, zipCode }: ProspectLocation) => [locationName, zipCode].join('\n');

/**
 * The state and actions of the club list, for both looks. Without `routeEmail`, the guest has opened the link from the email,
 * and the email address is in the store.
 */
export function useClubChoice(routeEmail?: string) {
  const dispatch = useDispatch();
  const linkEmail = useAppSelector(selectors.getProspectSignUpEmail);
  const locations = useAppSelector(selectors.getProspectLocations);
  const areLocationsLoading = useAppSelector(selectors.checkProspectLocationsLoading);
  const areCampaignsLoading = useAppSelector(selectors.checkCampaignsLoading);
  const unitDistance = useAppSelector(selectors.getProspectDistanceUnitName);
  const [search, setSearch] = useState('');
  const [chosenID, choose] = useState<number>();
  const clubs = useSearchData(locations, searched, search);
  // If the search hides the selected club, no club counts as selected.
  const chosen = clubs.find(({ locationID }) => locationID === chosenID);

  const load = useCallback(() => {
    dispatch(setProspectLocationsLoading(true));
    dispatch(getProspectLocations());
    // The clubs are already loading without the guest's position, because the guest may take long to allow access to it. As
    // soon as the position is known, the clubs are loaded again with their distances.
    prospectLocationUtils.getUserLocation((latitude, longitude) =>
      dispatch(getProspectLocations({ latitude, longitude })),
    );
  }, [dispatch]);
  useEffect(load, [load]);

  return {
    clubs,
    unitDistance,
    chosen,
    choose,
    search,
    setSearch,
    load,
    isLoading: areLocationsLoading || areCampaignsLoading,
    goOn: () => {
      if (!chosen) return;
      const { externalApplicationID, locationID } = chosen;
      dispatch(getClubOnlineCampaigns({ externalApplicationID, email: routeEmail ?? linkEmail ?? '', locationID }));
    },
  };
}
