import { HeaderNullable } from '@/feature/community/messenger/components/header/HeaderNullable';
import { MessengerThreadHeader } from '@/feature/community/messenger/components/header/MessengerThreadHeader';

/** The header of a private thread, also of one that doesn't exist yet. */
export const ThreadHeader = ({ threadId }: { threadId?: number }) =>
  threadId === undefined ? <HeaderNullable /> : <MessengerThreadHeader threadId={threadId} />;
