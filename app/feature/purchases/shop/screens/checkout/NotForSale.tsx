import { strings } from '@/core/strings/strings';
import { MembershipFrame } from '@/feature/purchases/membership/components/MembershipFrame';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

/** The shop has been loaded anew, and doesn't sell it any longer. */
export const NotForSale = () => (
  <MembershipFrame title={strings.xolShopStrings.checkout}>
    <NullScreen type={NullScreen.Type.DeletedEntry} />
  </MembershipFrame>
);
