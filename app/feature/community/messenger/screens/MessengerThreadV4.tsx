import type { ScreenProps } from '@/common/navigation/types';
import { MessengerThread } from '@/feature/community/messenger/components/thread/MessengerThread';

/** The screen with a private thread, with one or several other users. */
export const MessengerThreadV4 = ({ route }: ScreenProps<'MessengerThreadV4'>) => (
  <MessengerThread threadId={route.params.threadId} />
);
