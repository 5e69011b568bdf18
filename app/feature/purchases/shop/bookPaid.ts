import type { Services } from '@/core/store/state';
import type { ShopServicesFilter } from '@/feature/purchases/shop/types';

/** Books the class or the appointment that has just been paid for. */
export const bookPaid$ = (
  { filterTitle, eventID, ...wanted }: ShopServicesFilter,
  { appointmentsService, findAClassService }: Pick<Services, 'appointmentsService' | 'findAClassService'>,
) => {
  const { appointmentTime = '', clientID, externalApplicationID } = wanted;
  if (filterTitle === 'Class' && eventID) {
    return findAClassService.bookClass({ externalApplicationID, userID: clientID, eventID });
  }
  const { externalAppointmentTypeID, externalTrainerID, levelID } = wanted;
  return appointmentsService.xolSelfBook$({
    externalApplicationID,
    externalTrainerID,
    clientID,
    externalAppointmentTypeID,
    appointmentTime,
    levelID,
  });
};
