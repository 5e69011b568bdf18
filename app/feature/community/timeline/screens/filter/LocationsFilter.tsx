import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { getUserLocations } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { setTimelineFilter } from '@/feature/community/timeline/actions';
import { FilterChoice } from '@/feature/community/timeline/components/FilterChoice';
import { useSavedChoice } from '@/feature/community/timeline/components/useSavedChoice';
import { views } from '@/feature/community/timeline/filterChoices';

/** Selects the location whose clients are shown. */
export const LocationsFilter = () => {
  const dispatch = useDispatch();
  const filter = useAppSelector(({ timelineFilter }) => timelineFilter);
  const locations = useAppSelector(User.getUserLocations);
  const [locationID, setLocationID] = useSavedChoice(filter.locationID, (chosen) => {
    if (chosen !== null) dispatch(setTimelineFilter({ ...filter, view: views.location.value, locationID: chosen }));
  });
  useEffect(() => void dispatch(getUserLocations()), [dispatch]);
  return (
    <FilterChoice
      choices={locations.map(({ id, name }) => ({ name, value: id }))}
      chosen={locationID ?? undefined}
      onChoose={setLocationID}
      title="Filter by location"
    />
  );
};
