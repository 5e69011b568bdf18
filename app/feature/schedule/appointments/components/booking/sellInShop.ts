import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { resetXolShopServicesFilter, setXolShopServicesFilter } from '@/feature/purchases/shop/actions';
import type { AssociatedAppointment, XolSelfBookRequest } from '@/feature/schedule/appointments/types';

/**
 * Members buy for themselves. Staff who book for one would pay with their own card: the club tells them what is missing. So it does
 * where what is known may be old: the member may have paid since.
 */
export const useHasToBePaid = () => {
  const isMember = useAppSelector(User.isClient);
  const isOld = useAppSelector(({ appointments }) => appointments.associatedAppointmentReducer.errorCode !== undefined);
  return ({ isFree, sessionCount }: AssociatedAppointment) => isMember && !isOld && !isFree && !sessionCount;
};

/**
 * Has the shop offer what pays for the appointment, and book it then. Without a trainer or a club it offers everything: what
 * was to be booked the last time must not be paid for now.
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
