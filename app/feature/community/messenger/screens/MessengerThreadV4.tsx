import type { ScreenProps } from '@/common/navigation/types';
import { MessengerThread } from '@/feature/community/messenger/components/thread/MessengerThread';

/** A private thread, of two or of several. */
export const MessengerThreadV4 = ({ route }: ScreenProps<'MessengerThreadV4'>) => (
  <MessengerThread threadId={route.params.threadId} />
);
