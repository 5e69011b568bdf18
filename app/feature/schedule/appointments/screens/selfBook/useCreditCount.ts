import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import {
  getSessionCreditCountByAppointmentTypeID,
  getSessionCredits,
} from '@/feature/purchases/sessionCredits/selectors';

/** How many sessions of a type the client can still book. Nothing as long as the server hasn't said it. */
export const useCreditCount = () => {
  const credits = useAppSelector(getSessionCredits);
  const isKnown = useAppSelector(({ sessionTracking }) => sessionTracking.fetchStatus.status === Status.Success);
  return (appointmentTypeID: number | string) =>
    isKnown || credits.length ? getSessionCreditCountByAppointmentTypeID(credits, appointmentTypeID) : undefined;
};
