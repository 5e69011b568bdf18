import { type WorkoutStatus, workoutStatus } from '@/common/workouts/types';
import { LiveFeedBar } from '@/feature/training/liveFeed/components/LiveFeedBar';
import { ListDivider } from '@/ui/list/ListDivider';

type Props = {
  /** Of the message that the workout was shared with, if any. */
  messageID?: number | null;
  status?: WorkoutStatus;
};

/** Who else does a shared workout, for as long as the user hasn't done it. */
export const PreviewFeed = ({ messageID, status }: Props) =>
  messageID && status !== workoutStatus.tracked ? (
    <>
      <LiveFeedBar messageID={messageID} />
      <ListDivider />
    </>
  ) : null;
