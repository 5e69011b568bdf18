import { map, mergeMap } from 'rxjs';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { openAppointmentCancelReason, submitCancelationReason } from '@/feature/schedule/appointments/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';

const openAppointmentCancelReasonEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openAppointmentCancelReason),
    map(() =>
      navigateTo(RouteNames.AppointmentCancelReason, { transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }),
    ),
  );

/** The reason is sent only for statistics. The booking is already cancelled. */
const submitCancelationReasonEpic: Epic = (actions, _store, { InfoBlock, QlUsage }) =>
  actions.pipe(
    ofType(submitCancelationReason),
    mergeMap(({ payload }) => {
      InfoBlock.showDoneBlock();
      return [
        qlUsageThrowEvent(QlUsage.EVENT_ACTION.CANCEL_EXTERNAL_BOOKING_SURVEY, payload),
        navigateBack(),
        refreshCalendar(),
      ];
    }),
  );

export const cancelReasonEpics = combineEpics(openAppointmentCancelReasonEpic, submitCancelationReasonEpic);
