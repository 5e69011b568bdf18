import { ClubAddress } from '@/feature/schedule/club/components/info/ClubAddress';
import { ClubHours } from '@/feature/schedule/club/components/info/ClubHours';
import { ClubOccupancy } from '@/feature/schedule/club/components/info/ClubOccupancy';
import { ClubPhoneNumber } from '@/feature/schedule/club/components/info/ClubPhoneNumber';
import { ClubSocials } from '@/feature/schedule/club/components/info/ClubSocials';
import type { ClubLocation } from '@/feature/schedule/club/types';

/** All that there is to know about a club but its name. What isn't known has no row. */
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
