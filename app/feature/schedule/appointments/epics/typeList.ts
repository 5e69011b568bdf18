import { mergeMap, type Observable, switchMap } from 'rxjs';
import { whileInView } from '@/common/user/whileInView';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, catchFailure, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  appointmentType,
  getAppointmentTypeList,
  refreshAppointmentType,
  setAppointmentTypeError,
  toggleLoadingAppointmentType,
} from '@/feature/schedule/appointments/actions';
import { showAppointment } from '@/feature/schedule/appointments/epics/showAppointment';
import { filterAppointmentType } from '@/feature/schedule/appointments/rules';
import { type AppointmentType, EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { downloadInitData } from '@/feature/signIn/loginSequence/actions';

const { appointmentStrings, appt, dialogs } = strings;

const whileLoading = startWithEndWith<Action>(toggleLoadingAppointmentType(true), toggleLoadingAppointmentType(false));
const keep = (types: AppointmentType[]): Action[] => [appointmentType(types), setAppointmentTypeError()];

const getAppointmentTypeListEpic: Epic = (actions, _store, { appointmentsService }) =>
  actions.pipe(
    ofType(getAppointmentTypeList),
    switchMap(({ payload: { start, count, filter } }) =>
      appointmentsService.getAppointmentTypeList$(start, count, filter).pipe(
        mergeMap(keep),
        answerFailure((failure) => [
          setAppointmentTypeError(getErrorResponseData(failure)?.message || dialogs.errorNoConnection),
        ]),
        whileLoading,
      ),
    ),
  );

/** What was added or deleted on the web reaches trainers with their calendar. Clients have the list of their own trainer. */
const keepTypesEpic: Epic = (actions, { getState }, { appointmentsService, User }) =>
  actions.pipe(
    ofType(downloadInitData, refreshCalendar),
    switchMap((): Observable<Action> | Action[] =>
      User.isClientSession(getState())
        ? []
        : appointmentsService.getAppointmentTypeList$(0).pipe(mergeMap(keep), catchFailure(), whileLoading),
    ),
  );

/** Begins a new appointment, if there is anything that it could be. Who has gone on to another screen isn't called back. */
const beginAppointmentEpic: Epic = (actions, { getState }, { appointmentsService, Group, NavigationService, User }) =>
  actions.pipe(
    ofType(refreshAppointmentType),
    switchMap(({ payload }) => {
      const { date, eventCategory = EVENT_CATEGORY.APPOINTMENT } = payload;
      const { currentScreenName } = NavigationService.selectors;
      const screen = currentScreenName();
      return appointmentsService.getAppointmentTypeList$(0, undefined, { ignoreDeleted: true, eventCategory }).pipe(
        mergeMap((types): Action[] => {
          const state = getState();
          if (!filterAppointmentType(types, Group.isVideoCoachingEnabled(state), eventCategory).length) {
            const explain = User.hasPrivilegeAdmin(state) ? appt.errorNoTypesOwner : appt.errorNoTypesTrainer;
            return [showInfo(appt.errorNoTypesTitle(eventCategory), explain(eventCategory))];
          }
          const isAwaited = date && currentScreenName() === screen;
          return [...keep(types), ...(isAwaited ? [showAppointment(payload)] : [])];
        }),
        answerFailure(() => {
          const { title, message } = appointmentStrings.typesNotFetched;
          return [showInfo(title, message)];
        }),
        whileInView(actions),
        whileLoading,
      );
    }),
  );

export const typeListEpics = combineEpics(getAppointmentTypeListEpic, keepTypesEpic, beginAppointmentEpic);
