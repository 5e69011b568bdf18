import { combineEpics } from '@/core/store/epics';
import { attendanceEpics } from '@/feature/schedule/appointments/epics/attendance';
import { cancelReasonEpics } from '@/feature/schedule/appointments/epics/cancelReason';
import { clientInfoEpics } from '@/feature/schedule/appointments/epics/clientInfo';
import { loadEpics } from '@/feature/schedule/appointments/epics/load';
import { moveEpics } from '@/feature/schedule/appointments/epics/move';
import { openEpics } from '@/feature/schedule/appointments/epics/open';
import { personalCalendarEpics } from '@/feature/schedule/appointments/epics/personalCalendar';
import { saveEpics } from '@/feature/schedule/appointments/epics/save';
import { selfBookingEpics } from '@/feature/schedule/appointments/epics/selfBooking';
import { selfCancelEpics } from '@/feature/schedule/appointments/epics/selfCancel';
import { typeListEpics } from '@/feature/schedule/appointments/epics/typeList';

export const appointmentEpics = combineEpics(
  openEpics,
  loadEpics,
  saveEpics,
  moveEpics,
  typeListEpics,
  attendanceEpics,
  clientInfoEpics,
  selfBookingEpics,
  selfCancelEpics,
  cancelReasonEpics,
  personalCalendarEpics,
);
