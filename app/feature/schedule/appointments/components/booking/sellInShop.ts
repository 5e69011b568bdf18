import { resetXolShopServicesFilter, setXolShopServicesFilter } from '@/feature/purchases/shop/actions';
import type { AssociatedAppointment, XolSelfBookRequest } from '@/feature/schedule/appointments/types';

/** Members buy for themselves. Staff who book for one would pay with their own card: the club tells them what is missing. */
export const hasToBePaid = ({ isFree, sessionCount }: AssociatedAppointment, isMember: boolean) =>
  isMember && !isFree && !sessionCount;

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
