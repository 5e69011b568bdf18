/*
 * Shows the calendar timeline inside a card and decides what a press on it does. Appointments open
 * through their own action, headers go to the calendar's shared click handler, and other item
 * types get the no-op.
 */
import * as Group from '@/common/group/selectors';
import { NO_OP } from '@/core/requests/helpers';
import { useAppSelector } from '@/core/store/select';
import { openAppointment } from '@/feature/schedule/appointments/actions';
import { TimelineConnected } from '@/feature/schedule/calendar/components/TimelineConnected';
import { getClickAction } from '@/feature/schedule/calendar/itemActions';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { Card } from '@/ui/form/Card';
import { AfterFrame } from '@/ui/loading/AfterFrame';

/** The tab with a trainer's own appointments. */
export const AppointmentsTimeline = () => {
  const allowAppointmentAction = useAppSelector(Group.allowAppointmentAction);
  return (
    <Card>
      <AfterFrame>
        <TimelineConnected
          disableAdding={!allowAppointmentAction}
          getClickAction={(type, id, date) => {
            // The id is turned into a number for the action, so an id of "42" is passed on as 42.
            if (type === CalendarItemType.Appointment) return openAppointment({ id: Number(id), date });
            return type === 'header' ? getClickAction(type, id, date, false, false) : NO_OP;
          }}
        />
      </AfterFrame>
    </Card>
  );
};
