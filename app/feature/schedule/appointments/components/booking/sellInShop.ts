import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { resetXolShopServicesFilter, setXolShopServicesFilter } from '@/feature/purchases/shop/actions';
import type { AssociatedAppointment, XolSelfBookRequest } from '@/feature/schedule/appointments/types';

/**
 * Returns a function that tells whether the member has to buy sessions before the booking. Staff never have to,
 * because they would pay with their own card. If the loaded data may be outdated, the result is false too, because
 * the member may have paid since. The server then checks it.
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
