import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import {
  getSessionCreditCountByAppointmentTypeID,
  getSessionCredits,
} from '@/feature/purchases/sessionCredits/selectors';

/**
 * How many sessions of a type the client can still book. Nothing as long as the server hasn't said it: who had none when it last did
 * may have bought some since.
 */
export const useCreditCount = () => {
  const credits = useAppSelector(getSessionCredits);
  const { status } = useAppSelector(({ sessionTracking }) => sessionTracking.fetchStatus);
  const isKnown = status === Status.Success || (status !== Status.Error && credits.length > 0);
  return (appointmentTypeID: number | string) => {
    const count = getSessionCreditCountByAppointmentTypeID(credits, appointmentTypeID);
    return isKnown || count > 0 ? count : undefined;
  };
};
