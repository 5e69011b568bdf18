import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import {
  getSessionCreditCountByAppointmentTypeID,
  getSessionCredits,
} from '@/feature/purchases/sessionCredits/selectors';

/**
 * Returns a function that tells how many sessions of a type the client can still book. The result is `undefined` while the
 * number is unknown, for example until the credits have been loaded.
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
