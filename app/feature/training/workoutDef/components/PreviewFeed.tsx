import { type WorkoutStatus, workoutStatus } from '@/common/workouts/types';
import { LiveFeedBar } from '@/feature/training/liveFeed/components/LiveFeedBar';
import { ListDivider } from '@/ui/list/ListDivider';

type Props = {
  /** The id of the message that contains the workout, if there is one. */
  messageID?: number | null;
  status?: WorkoutStatus;
};

/** Shows who else is doing a shared workout, until the user has completed it. */
export const PreviewFeed = ({ messageID, status }: Props) =>
  messageID && status !== workoutStatus.tracked ? (
    <>
      <LiveFeedBar messageID={messageID} />
      <ListDivider />
    </>
  ) : null;
