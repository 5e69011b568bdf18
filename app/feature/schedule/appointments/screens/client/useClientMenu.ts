/*
 * Turns the self-service actions of an appointment into an action sheet whose wording and options
 * depend on the kind of appointment.
 */
import { strings } from '@/core/strings/strings';
import { useSelfService } from '@/feature/schedule/appointments/components/booking/useSelfService';
import { isClassEventCategory, isXolClassAppointment } from '@/feature/schedule/appointments/rules';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { appt, moreMenu } = strings;

/** Returns a function that opens the menu with the client's options, or `undefined` if there are none. */
export const useClientMenu = (appointment: Appointment) => {
  const showMenu = useActionSheet();
  const selfService = useSelfService(appointment);
  // Both hooks are called above this exit, so their order stays the same in every render.
  if (!selfService) return undefined;
  const { cancel, reschedule } = selfService;
  // A club's class gets no reschedule entry, even if self-service offers one. The closing option
  // is renamed because `cancel` already stands for cancelling the booking.
  if (isXolClassAppointment(appointment)) {
    const { cancelClass, cancel: close } = appt.actionSheet;
    return buildActionSheet([{ option: cancelClass, destructive: true, action: cancel }, { option: close }], showMenu);
  }
  const cancelOption = isClassEventCategory(appointment) ? moreMenu.cancelClass : moreMenu.cancelAppointment;
  // Rescheduling is hidden when there is no handler for it. The last option has no action and just
  // closes the sheet.
  return buildActionSheet(
    [
      { option: moreMenu.rescheduleAppointment, action: reschedule, hide: !reschedule },
      { option: cancelOption, action: cancel, destructive: true },
      { option: moreMenu.cancel },
    ],
    showMenu,
  );
};
