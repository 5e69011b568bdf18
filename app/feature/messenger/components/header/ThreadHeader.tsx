/*
 * Looks up the thread's title in the store and passes it, with a back button on the left, through
 * buildHeaderProps to the shared header, which redraws when the title changes.
 */
import { useAppSelector } from '@/core/store/select';
import { getThreadTitle } from '@/feature/messenger/selectors/threads';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';

/** Names those who are in the thread. */
export const ThreadHeader = ({ threadId }: { threadId: number }) => {
  const title = useAppSelector(getThreadTitle(threadId, true));
  return (
    <Header {...buildHeaderProps({ headerTitleReplaceable: false, headerTitle: title, headerLeft: <BackButton /> })} />
  );
};
