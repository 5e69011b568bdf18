import { useDispatch } from 'react-redux';
import { useIsFocused } from '@/common/navigation/navigationService';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

/** Records in the usage statistics that a guest leaves the sign-up with the back button. */
export function AbandonedByBack() {
  const dispatch = useDispatch();
  const record = () => {
    dispatch(qlUsageThrowEvent(EVENT_ACTION.ABANDON_PROSPECT_SIGN_UP_SUBMIT_PROSPECT_DETAILS));
    return false;
  };
  // Earlier steps stay mounted behind this screen. Only the step in front may record that the guest has left.
  return useIsFocused() && <BackHardwareHandler onBack={record} />;
}
