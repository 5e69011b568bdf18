import { mergeMap, type Observable, switchMap } from 'rxjs';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { answerFailure, catchFailure, getReason, startWithEndWith } from '@/core/requests/helpers';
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
 * Stores the loaded appointment types. If only one category was loaded, keeps the stored types of the other categories, so that
 * they stay available without a connection.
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
        answerFailure((failure) => [setAppointmentTypeError(getReason(failure, dialogs.errorRetrieve))]),
        whileLoading,
      ),
    ),
  );

/**
 * Reloads the appointment types together with a trainer's calendar, because they may have been changed on the web. Clients load
 * the types of their own trainer instead.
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
 * Opens the form for a new appointment if there is a suitable appointment type. If such a type is already stored, opens the
 * form at once. Otherwise loads the types first, and opens the form only if the user hasn't opened another screen.
 */
const beginAppointmentEpic: Epic = (actions, { getState }, { appointmentsService, Group, NavigationService, User }) =>
  actions.pipe(
    ofType(refreshAppointmentType),
    exhaustRepeats(({ payload }): Observable<Action> | Action[] => {
      const { date, eventCategory = EVENT_CATEGORY.APPOINTMENT } = payload;
      const filter = { ignoreDeleted: true, eventCategory };
      const isPossible = (types: AppointmentType[]) =>
        filterAppointmentType(types, Group.isVideoCoachingEnabled(getState()), eventCategory).length > 0;
      // Calculate the time here and not in the form. Otherwise it would change if the app is killed and restores the form.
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
