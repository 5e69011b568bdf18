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

/** What both looks of the club choice show and do. A guest who came by the link brings no e-mail along. */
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
  // Nobody means a club that the search has hidden.
  const chosen = clubs.find(({ locationID }) => locationID === chosenID);

  const load = useCallback(() => {
    dispatch(setProspectLocationsLoading(true));
    dispatch(getProspectLocations());
    // The user may take long to allow it, so the clubs don't wait for the position.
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
