import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { appendThreads, fetchThreadList } from '@/feature/community/messenger/actions/threads';
import { ThreadSearch } from '@/feature/community/messenger/components/search/ThreadSearch';
import { MessengerThreadList } from '@/feature/community/messenger/components/threadList/MessengerThreadList';
import {
  getThreadsList,
  getTrainerThreadsError,
  threadProgressLoading,
  threadProgressLoadingMore,
} from '@/feature/community/messenger/selectors/threads';

export const TrainerThreads = () => {
  const dispatch = useDispatch();
  return (
    <ThreadSearch>
      <MessengerThreadList
        data={useAppSelector(getThreadsList)}
        error={useAppSelector(getTrainerThreadsError)}
        loadData={() => dispatch(fetchThreadList())}
        loading={useAppSelector((state) => threadProgressLoading(state))}
        loadingMore={useAppSelector((state) => threadProgressLoadingMore(state))}
        onEndReached={() => dispatch(appendThreads())}
      />
    </ThreadSearch>
  );
};
