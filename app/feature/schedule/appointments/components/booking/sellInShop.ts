import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { resetXolShopServicesFilter, setXolShopServicesFilter } from '@/feature/purchases/shop/actions';
import type { AssociatedAppointment, XolSelfBookRequest } from '@/feature/schedule/appointments/types';

/**
 * Tells whether the member has to buy sessions before the booking. This is false for staff, who would pay with their own card,
 * and if the loaded offer may be outdated, because the member may have paid since. The server then reports missing sessions.
 */
export const useHasToBePaid = () => {
  const isMember = useAppSelector(User.isClient);
  const isOld = useAppSelector(({ appointments }) => appointments.associatedAppointmentReducer.errorCode !== undefined);
  return ({ isFree, sessionCount }: AssociatedAppointment) => isMember && !isOld && !isFree && !sessionCount;
};

/**
 * Opens the shop with the services that pay for the appointment. The shop books the appointment after the payment. Without a
 * trainer or a club, shows all services, and removes the filter of a previous booking.
 */
export const sellInShop = (
  {
    externalApplicationID,
    externalTrainerID,
    ...wanted
  }: Partial<XolSelfBookRequest> & Omit<XolSelfBookRequest, 'externalApplicationID' | 'externalTrainerID'>,
  serviceName: string,
) => [
  resetXolShopServicesFilter(),
  ...(serviceName && externalTrainerID && externalApplicationID
    ? [
        setXolShopServicesFilter({
          ...wanted,
          externalApplicationID,
          externalTrainerID,
          serviceName,
          filterTitle: 'Appointment',
        }),
      ]
    : []),
];
