import { resetXolShopServicesFilter, setXolShopServicesFilter } from '@/feature/purchases/shop/actions';
import type { AssociatedAppointment, XolSelfBookRequest } from '@/feature/schedule/appointments/types';

export const hasToBePaid = ({ isFree, sessionCount }: AssociatedAppointment) => !isFree && !sessionCount;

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
