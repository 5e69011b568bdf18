import { strings } from '@/core/strings/strings';
import { SectionTitle } from '@/feature/people/profile/components/summary/SectionTitle';
import { StatusItem } from '@/feature/people/profile/components/summary/StatusItem';
import { profileImages } from '@/feature/people/profile/images';

const texts = strings.profile.referralDetails;

type Props = { referredBy?: string | null; referredClients?: number | string | null };

/** Who referred the client, and how many clients this client has referred. Hidden if neither is known. */
export const ReferralDetails = ({ referredBy, referredClients }: Props) => {
  const isCounted = referredClients !== undefined && referredClients !== null;
  if (!referredBy && !isCounted) return null;
  return (
    <>
      <SectionTitle title={texts.title} />
      {referredBy ? <StatusItem icon={profileImages.union} title={texts.referredBy} value={referredBy} /> : null}
      {isCounted && (
        <StatusItem icon={profileImages.clients} title={texts.referredClients} value={String(referredClients)} />
      )}
    </>
  );
};
