import { icons } from '@/common/theme/icons';
import { strings } from '@/core/strings/strings';
import { InfoItemBase } from '@/feature/schedule/club/components/info/InfoItemBase';
import type { ClubOccupancy as Occupancy } from '@/feature/schedule/club/types';
import { H6, Sp } from '@/ui/text/Typography';

/** Shows how many people are in the club now. */
export const ClubOccupancy = ({ occupancy }: { occupancy?: Occupancy }) =>
  occupancy && (
    <InfoItemBase icon={icons.farUserGroup}>
      <Sp>{strings.moreMenu.occupancy}</Sp>
      <H6>{`${occupancy.currentOccupancy} / ${occupancy.maxOccupancy}`}</H6>
    </InfoItemBase>
  );
