import { useDispatch } from 'react-redux';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getUserTagList } from '@/feature/people/userTags/actions';
import { ListItemHint } from '@/ui/list/ListItemHint';
import { NoContent } from '@/ui/loading/NoContent';

const { noMatch, noOwn } = strings.profile.tags;

/** Explains why there are no tags to choose from: the search finds none, the business has none, or they couldn't be loaded. */
export const NoTags = ({ isFiltered }: { isFiltered: boolean }) => {
  const dispatch = useDispatch();
  const isKnown = useAppSelector(({ userTag }) => userTag.isKnown);
  if (isFiltered || isKnown) return <ListItemHint text={isFiltered ? noMatch : noOwn} />;
  return <NoContent onRetry={() => dispatch(getUserTagList())} status={Status.Error} />;
};
