import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { threadsViewFilter } from '@/feature/community/messenger/actions/threadStore';
import { fetchThreadList } from '@/feature/community/messenger/actions/threads';
import { getThreadsViewFilter } from '@/feature/community/messenger/selectors/threads';
import { ThreadsView } from '@/feature/community/messenger/types';
import { HeaderDropdownTitle } from '@/ui/menus/header/HeaderDropdownTitle';

const titles: Record<ThreadsView, string> = {
  [ThreadsView.Inbox]: strings.messenger.tabBarLabel,
  [ThreadsView.Archived]: strings.messenger.archived,
};
const views = Object.values(ThreadsView).map((view) => ({ view, text: titles[view] }));

/** Shows whether the list contains the inbox or the archive, and lets the user switch between them. */
export const TrainerThreadsHeader = () => {
  const dispatch = useDispatch();
  const shown = useAppSelector(getThreadsViewFilter);
  return (
    <HeaderDropdownTitle
      alignCenter
      data={[{ data: views.filter(({ view }) => view !== shown) }]}
      onPress={({ view }) => {
        dispatch(threadsViewFilter(view));
        dispatch(fetchThreadList());
      }}
      title={titles[shown]}
    />
  );
};
