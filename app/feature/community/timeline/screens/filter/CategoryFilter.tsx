import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { setTimelineFilter } from '@/feature/community/timeline/actions';
import { FilterChoice } from '@/feature/community/timeline/components/FilterChoice';
import { useSavedChoice } from '@/feature/community/timeline/components/useSavedChoice';
import { categories } from '@/feature/community/timeline/filterChoices';

/** Selects the type of activities to show. */
export const CategoryFilter = () => {
  const dispatch = useDispatch();
  const filter = useAppSelector(({ timelineFilter }) => timelineFilter);
  const [category, setCategory] = useSavedChoice(filter.category, (chosen) => {
    const event = chosen !== filter.category && chosen && categories[chosen]?.qlUsageEventsFilterAction;
    if (event) dispatch(qlUsageThrowEvent(event));
    dispatch(setTimelineFilter({ ...filter, category: chosen }));
  });
  return (
    <FilterChoice
      choices={Object.values(categories)}
      chosen={category ?? undefined}
      onChoose={setCategory}
      title="Filter by event type"
    />
  );
};
