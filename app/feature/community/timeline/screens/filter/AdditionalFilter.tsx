import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { setTimelineFilter } from '@/feature/community/timeline/actions';
import { FilterChoice } from '@/feature/community/timeline/components/FilterChoice';
import { useSavedChoice } from '@/feature/community/timeline/components/useSavedChoice';
import { additional } from '@/feature/community/timeline/filterChoices';

/** Selects whether only activities with comments are shown. */
export const AdditionalFilter = () => {
  const dispatch = useDispatch();
  const filter = useAppSelector(({ timelineFilter }) => timelineFilter);
  const [comments, setComments] = useSavedChoice(filter.comments, (chosen) =>
    dispatch(setTimelineFilter({ ...filter, comments: chosen })),
  );
  return (
    <FilterChoice
      choices={Object.values(additional)}
      chosen={comments}
      onChoose={setComments}
      title="Additional Filter"
    />
  );
};
