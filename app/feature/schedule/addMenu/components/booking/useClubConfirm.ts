/*
 * Builds the handler that runs once a member confirms a time. The hook reads the user and the
 * application ID from the store, so the returned function needs only the time. That function walks
 * through a chain of checks whose order matters: an error for a missing type, the shop for a new
 * booking that has to be paid, and at last the request to book or reschedule.
 */
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { menuClose } from '@/feature/schedule/addMenu/actions';
import type { AvailabilityData } from '@/feature/schedule/addMenu/pageData';
import { APPOINTMENT_AVAILABILITY_PICKER_MODE } from '@/feature/schedule/addMenu/types';
import { xolSelfBookAppointment, xolSelfRescheduleAppointment } from '@/feature/schedule/appointments/actions';
import { sellInShop, useHasToBePaid } from '@/feature/schedule/appointments/components/booking/sellInShop';
import type { AssociatedAppointment, ClubTrainer } from '@/feature/schedule/appointments/types';
import { getExternalApplicationID } from '@/feature/schedule/classes/selectors';

const { NEW_SELF_BOOK, RESCHEDULE_EXISTING } = APPOINTMENT_AVAILABILITY_PICKER_MODE;
const { bookingErrDescription, bookingErrTitle } = strings.appointmentSelfBooking;

/** Books the appointment at the selected time. If the member has to pay first, opens the shop with the matching services. */
export const useClubConfirm = (
  { mode, editAppointmentID, appointmentTypeID, levelID }: AvailabilityData,
  type?: AssociatedAppointment,
  trainer?: ClubTrainer,
) => {
  const dispatch = useDispatch();
  const clientID = useAppSelector(User.id);
  const hasToBePaid = useHasToBePaid();
  const externalApplicationID = useAppSelector(getExternalApplicationID);

  const openShop = (appointmentTime: string, serviceName: string) => {
    const wanted = { clientID, externalAppointmentTypeID: appointmentTypeID, levelID, appointmentTime };
    // The trainer is optional on this path; the empty object makes the ID undefined instead of
    // throwing.
    const { externalTrainerID } = trainer ?? {};
    // Dispatches what sellInShop yields, in its order, before the menu closes and the shop screen
    // opens.
    for (const action of sellInShop({ ...wanted, externalApplicationID, externalTrainerID }, serviceName))
      dispatch(action);
    dispatch(menuClose());
    dispatch(navigateTo(RouteNames.ShopServicesScreen));
  };

  return (appointmentTime: string) => {
    if (!type) {
      // Picks the wording of the error; a mode other than RESCHEDULE_EXISTING gets the text for
      // booking.
      const action = mode === RESCHEDULE_EXISTING ? 'reschedule' : 'book';
      dispatch(showInfo(bookingErrTitle(action), bookingErrDescription(action)));
    } else if (mode === NEW_SELF_BOOK && hasToBePaid(type)) {
      // Tested before the trainer and the application ID, so the shop opens even if one of them is
      // absent. A reschedule doesn't get here, whatever hasToBePaid would say.
      openShop(appointmentTime, type.name);
    } else if (!externalApplicationID || !trainer) {
      // Past this point both values are set, which is why the branches below use them without a
      // fallback.
      return;
    } else if (mode === NEW_SELF_BOOK) {
      const { externalTrainerID } = trainer;
      const request = { externalApplicationID, externalTrainerID, clientID, appointmentTime, levelID };
      dispatch(xolSelfBookAppointment({ ...request, externalAppointmentTypeID: appointmentTypeID }));
    } else if (mode === RESCHEDULE_EXISTING && editAppointmentID) {
      dispatch(xolSelfRescheduleAppointment(externalApplicationID, editAppointmentID, appointmentTime, clientID));
    }
  };
};
