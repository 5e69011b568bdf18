import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { openTimelineFilterLocationsScreen, setTimelineFilter } from '@/feature/community/timeline/actions';
import { FilterChoice } from '@/feature/community/timeline/components/FilterChoice';
import { useSavedChoice } from '@/feature/community/timeline/components/useSavedChoice';
import { views } from '@/feature/community/timeline/filterChoices';

type View = (typeof views)[keyof typeof views]['value'];

/** Selects whether the timeline shows the trainer's own clients, those of all locations, or those of one location. */
export const ViewFilter = () => {
  const dispatch = useDispatch();
  const filter = useAppSelector(({ timelineFilter }) => timelineFilter);
  // Saves the selected view when the screen closes. A location is selected and saved on another screen.
  const [view, setView] = useSavedChoice<View | null>(null, (chosen) => {
    if (chosen) dispatch(setTimelineFilter({ ...filter, view: chosen, locationID: null }));
  });
  const choose = (chosen: View) => {
    const isLocation = chosen === views.location.value;
    setView(isLocation ? null : chosen);
    if (isLocation) dispatch(openTimelineFilterLocationsScreen());
  };
  return (
    <FilterChoice
      choices={Object.values(views)}
      chosen={view ?? (filter.view as View)}
      onChoose={choose}
      title="Filter by view"
    />
  );
};
