import { ClubAddress } from '@/feature/schedule/club/components/info/ClubAddress';
import { ClubHours } from '@/feature/schedule/club/components/info/ClubHours';
import { ClubOccupancy } from '@/feature/schedule/club/components/info/ClubOccupancy';
import { ClubPhoneNumber } from '@/feature/schedule/club/components/info/ClubPhoneNumber';
import { ClubSocials } from '@/feature/schedule/club/components/info/ClubSocials';
import type { ClubLocation } from '@/feature/schedule/club/types';

/** All details of a club except its name. Unknown details are left out. */
export const ClubDetails = ({ club, showMap }: { club?: ClubLocation; showMap?: boolean }) => (
  <>
    {club && (
      <>
        <ClubHours days={club.workingHours} />
        <ClubOccupancy occupancy={club.occupancy} />
        <ClubPhoneNumber phoneNumber={club.phone} />
        <ClubAddress club={club} showMap={showMap} />
      </>
    )}
    <ClubSocials />
  </>
);
