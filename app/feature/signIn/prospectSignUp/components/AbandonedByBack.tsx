import { useDispatch } from 'react-redux';
import { useIsFocused } from '@/common/navigation/navigationService';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

/** Records that a guest leaves a step of the sign-up by the phone's back button. */
export function AbandonedByBack() {
  const dispatch = useDispatch();
  const record = () => {
    dispatch(qlUsageThrowEvent(EVENT_ACTION.ABANDON_PROSPECT_SIGN_UP_SUBMIT_PROSPECT_DETAILS));
    return false;
  };
  // The steps before this one are still there, below it.
  return useIsFocused() && <BackHardwareHandler onBack={record} />;
}
