import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { resetXolShopServicesFilter, setXolShopServicesFilter } from '@/feature/purchases/shop/actions';
import type { AssociatedAppointment, XolSelfBookRequest } from '@/feature/schedule/appointments/types';

/**
 * Tells whether the member has to buy sessions before the booking. False for staff, who would pay with their own card. Also
 * false if the loaded offer may be outdated: the member may have paid since, and the server reports missing sessions anyway.
 */
export const useHasToBePaid = () => {
  const isMember = useAppSelector(User.isClient);
  const isOld = useAppSelector(({ appointments }) => appointments.associatedAppointmentReducer.errorCode !== undefined);
  return ({ isFree, sessionCount }: AssociatedAppointment) => isMember && !isOld && !isFree && !sessionCount;
};

/**
 * Opens the shop with the services that pay for the appointment. After the payment, the shop books the appointment. If the
 * trainer or the club is unknown, shows all services.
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
