import { strings } from '@/core/strings/strings';
import { MembershipFrame } from '@/feature/purchases/membership/components/MembershipFrame';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

/** Shown if the item is no longer for sale after a reload of the shop. */
export const NotForSale = () => (
  <MembershipFrame title={strings.xolShopStrings.checkout}>
    <NullScreen type={NullScreen.Type.DeletedEntry} />
  </MembershipFrame>
);
