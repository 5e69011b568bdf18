import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { ThreadAvatars } from '@/feature/community/messenger/components/avatars/ThreadAvatars';
import { PickerRow } from '@/feature/community/messenger/components/threadPicker/PickerRow';
import { getCcUsersList, getThreadTitle } from '@/feature/community/messenger/selectors/threads';
import { getUserById } from '@/feature/community/messenger/selectors/users';

/** Returns a caption: the number of other users or, if there is only one, this user's type, such as "trainer". */
const getCaption = (threadId: number) => (state: RootState) => {
  const [first, ...others] = getCcUsersList(threadId)(state);
  if (others.length) return strings.messenger.people(others.length + 1);
  return first === undefined ? undefined : getUserById(first)(state)?.type;
};

type Props = { threadId: number; caption?: string; onPress: (threadId: number) => void };

/** A thread in the list of threads that the user can open. */
export const ThreadItem = ({ threadId, caption, onPress }: Props) => {
  const title = useAppSelector(getThreadTitle(threadId));
  const ownCaption = useAppSelector(getCaption(threadId));
  return (
    <PickerRow
      caption={caption ?? ownCaption}
      onPress={() => onPress(threadId)}
      picture={<ThreadAvatars threadId={threadId} />}
      title={title}
    />
  );
};
