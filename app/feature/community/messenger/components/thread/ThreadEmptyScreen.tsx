import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getCcUsersList } from '@/feature/community/messenger/selectors/threads';
import { getUserById } from '@/feature/community/messenger/selectors/users';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const texts = strings.messenger;

/** Invites the user to write the first message. If the thread has only one other user, the text contains their first name. */
export const ThreadEmptyScreen = ({ threadId }: { threadId: number }) => {
  const firstName = useAppSelector((state) => {
    const [first, ...others] = getCcUsersList(threadId)(state);
    return first === undefined || others.length ? undefined : getUserById(first)(state)?.firstName;
  });
  const text =
    firstName && `${texts.nullScreenNoMessagesTextBefore} ${firstName} ${texts.nullScreenNoMessagesTextAfter}`;
  return <NullScreen text={text} title={texts.nullScreenNoMessagesTitle} type={NullScreen.Type.NoMessages} />;
};
