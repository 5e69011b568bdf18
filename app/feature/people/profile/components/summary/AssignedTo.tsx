import { strings } from '@/core/strings/strings';
import { SectionTitle } from '@/feature/people/profile/components/summary/SectionTitle';
import { StatusItem } from '@/feature/people/profile/components/summary/StatusItem';
import { profileImages } from '@/feature/people/profile/images';

type Props = {
  locationName?: string | null;
  trainerName?: string | null;
  action?: { text: string; onPress: () => void };
};

/** A client's location and trainer. */
export const AssignedTo = ({ locationName, trainerName, action }: Props) => (
  <>
    <SectionTitle action={action} title={strings.profile.assignedTo} />
    {locationName ? <StatusItem icon={profileImages.location} title={locationName} /> : null}
    {trainerName ? <StatusItem icon={profileImages.trainer} title={trainerName} /> : null}
  </>
);
