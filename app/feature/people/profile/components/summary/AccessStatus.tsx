import { formatDateTime } from '@/common/dates/timeHelpers';
import { strings } from '@/core/strings/strings';
import { SectionTitle } from '@/feature/people/profile/components/summary/SectionTitle';
import { StatusItem } from '@/feature/people/profile/components/summary/StatusItem';
import { profileImages } from '@/feature/people/profile/images';

const { activity, activityText, notLoaded, notYet } = strings.profile;

type Props = {
  /* As the server sends them, in UTC. */
  latestSignedIn?: string;
  latestMessageDate?: string;
  latestResponseDate?: string;
  /** Nothing as long as they are still to come, `null` when they couldn't be loaded. */
  totals?: { workoutsTotal?: number | string; cardioTotal?: number | string } | null;
  /** Is the client's profile there, and not only their row of a list? */
  isLoaded?: boolean;
};

/** What a client has done, and when they were last heard of. */
export const AccessStatus = ({
  latestSignedIn = '',
  latestMessageDate = '',
  latestResponseDate = '',
  totals,
  isLoaded = true,
}: Props) => {
  const { workoutsTotal, cardioTotal } = totals ?? {};
  const none = totals === null ? notLoaded : totals && notYet;
  const count = (total?: number | string) => (total ? String(total) : none);
  const never = totals && !isLoaded ? notLoaded : none;
  const ago = (date: string) => (date ? formatDateTime(date, true, true) : never);
  return (
    <>
      <SectionTitle title={activity} />
      <StatusItem icon={profileImages.totalWorkout} title={activityText.totalWorkout} value={count(workoutsTotal)} />
      <StatusItem icon={profileImages.totalCardio} title={activityText.totalCardio} value={count(cardioTotal)} />
      <StatusItem icon={profileImages.lastSignIn} title={activityText.lastSignIn} value={ago(latestSignedIn)} />
      <StatusItem icon={profileImages.latestMsg} title={activityText.latestMsg} value={ago(latestMessageDate)} />
      <StatusItem
        icon={profileImages.latestResponse}
        title={activityText.latestResponse}
        value={ago(latestResponseDate)}
      />
    </>
  );
};
