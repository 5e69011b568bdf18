import { formatDateTime } from '@/common/dates/timeHelpers';
import { strings } from '@/core/strings/strings';
import { SectionTitle } from '@/feature/people/profile/components/summary/SectionTitle';
import { StatusItem } from '@/feature/people/profile/components/summary/StatusItem';
import { profileImages } from '@/feature/people/profile/images';

const { activity, activityText, notLoaded, notYet } = strings.profile;

type Props = {
  /* The dates are in UTC. */
  latestSignedIn?: string;
  latestMessageDate?: string;
  latestResponseDate?: string;
  /** `undefined` while the totals are loading, `null` if loading failed. */
  totals?: { workoutsTotal?: number | string; cardioTotal?: number | string } | null;
  /** True if the whole profile is loaded. False if only the data of the client's list row is known. */
  isLoaded?: boolean;
};

/** A client's total workouts, and the times of their last sign-in and messages. */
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
