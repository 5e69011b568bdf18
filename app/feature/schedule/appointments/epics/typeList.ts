import { mergeMap, type Observable, switchMap } from 'rxjs';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { answerFailure, catchFailure, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  appointmentType,
  getAppointmentTypeList,
  refreshAppointmentType,
  setAppointmentTypeError,
  toggleLoadingAppointmentType,
} from '@/feature/schedule/appointments/actions';
import { getStartTime } from '@/feature/schedule/appointments/dates';
import { showAppointment } from '@/feature/schedule/appointments/epics/showAppointment';
import { filterAppointmentType } from '@/feature/schedule/appointments/rules';
import { getAppointmentType } from '@/feature/schedule/appointments/selectors';
import { type AppointmentType, EVENT_CATEGORY, type EventCategory } from '@/feature/schedule/appointments/types';
import { refreshCalendar, toggleIndicatorAction } from '@/feature/schedule/calendar/actions';
import { downloadInitData } from '@/feature/signIn/loginSequence/actions';

const { appointmentStrings, appt, dialogs } = strings;

const whileLoading = startWithEndWith<Action>(toggleLoadingAppointmentType(true), toggleLoadingAppointmentType(false));
/**
 * Stores the loaded types. A list of one category replaces only that category. So the types of the others remain available
 * without a connection.
 */
const keep = (types: AppointmentType[], state: RootState, category?: EventCategory): Action[] => {
  const others = category ? getAppointmentType(state).filter((type) => type.eventCategory !== category) : [];
  return [appointmentType([...others, ...types]), setAppointmentTypeError()];
};

const getAppointmentTypeListEpic: Epic = (actions, { getState }, { appointmentsService }) =>
  actions.pipe(
    ofType(getAppointmentTypeList),
    switchMap(({ payload: { start, count, filter } }) =>
      appointmentsService.getAppointmentTypeList$(start, count, filter).pipe(
        mergeMap((types) => keep(types, getState(), filter?.eventCategory)),
        answerFailure((failure) => [
          setAppointmentTypeError(getErrorResponseData(failure)?.message || dialogs.errorNoConnection),
        ]),
        whileLoading,
      ),
    ),
  );

/**
 * Reloads the types with a trainer's calendar, since they may have been changed on the web. Clients load their own trainer's
 * list instead.
 */
const keepTypesEpic: Epic = (actions, { getState }, { appointmentsService, User }) =>
  actions.pipe(
    ofType(downloadInitData, refreshCalendar),
    switchMap((): Observable<Action> | Action[] =>
      User.isClientSession(getState())
        ? []
        : appointmentsService.getAppointmentTypeList$(0).pipe(
            mergeMap((types) => keep(types, getState())),
            catchFailure(),
            whileLoading,
          ),
    ),
  );

/**
 * Starts a new appointment, if there is a type for it. If one is stored, the form opens at once, and the list is reloaded
 * meanwhile. Otherwise the form opens after the response, unless the user has opened another screen.
 */
const beginAppointmentEpic: Epic = (actions, { getState }, { appointmentsService, Group, NavigationService, User }) =>
  actions.pipe(
    ofType(refreshAppointmentType),
    exhaustRepeats(({ payload }): Observable<Action> | Action[] => {
      const { date, eventCategory = EVENT_CATEGORY.APPOINTMENT } = payload;
      const filter = { ignoreDeleted: true, eventCategory };
      const isPossible = (types: AppointmentType[]) =>
        filterAppointmentType(types, Group.isVideoCoachingEnabled(getState()), eventCategory).length > 0;
      // Calculated here, so that the form has the same time if it is restored after a kill of the app.
      const open = date ? [showAppointment({ ...payload, date: getStartTime(date) })] : [];
      if (isPossible(getAppointmentType(getState()))) return [...open, getAppointmentTypeList(0, undefined, filter)];

      const { currentScreenName } = NavigationService.selectors;
      const screen = currentScreenName();
      return appointmentsService.getAppointmentTypeList$(0, undefined, filter).pipe(
        mergeMap((types): Action[] => {
          if (isPossible(types))
            return [...keep(types, getState(), eventCategory), ...(currentScreenName() === screen ? open : [])];
          const explain = User.hasPrivilegeAdmin(getState()) ? appt.errorNoTypesOwner : appt.errorNoTypesTrainer;
          return [showInfo(appt.errorNoTypesTitle(eventCategory), explain(eventCategory))];
        }),
        answerFailure(() => {
          const { title, message } = appointmentStrings.typesNotFetched;
          return [showInfo(title, message)];
        }),
        untilUserSwitched(actions),
        whileLoading,
        startWithEndWith<Action>(toggleIndicatorAction(true), toggleIndicatorAction(false)),
      );
    }),
  );

export const typeListEpics = combineEpics(getAppointmentTypeListEpic, keepTypesEpic, beginAppointmentEpic);
