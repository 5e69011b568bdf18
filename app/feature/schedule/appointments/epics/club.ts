import { concat, mergeMap, type Observable, of, switchMap, takeUntil, tap } from 'rxjs';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { backTo, navigateBack, navigateTo } from '@/common/navigation/actions';
import { closeScreenWhere } from '@/common/navigation/closeScreenOf';
import { addSubjectOnceLeft } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenParams } from '@/common/navigation/types';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { menuClose, submenuClose } from '@/feature/schedule/addMenu/actions';
import { shownPage } from '@/feature/schedule/addMenu/selectors';
import { menuClose as menuClosed } from '@/feature/schedule/addMenu/sliceActions';
import {
  appointmentAvailability,
  associatedAppointments,
  associatedAppointmentsByCategories,
  fetchAssociatedAppointments,
  toggleLoadingAppointmentAvailability,
  toggleLoadingAssociatedAppointments,
  xolGetAppointmentAvailableTime,
  xolSelfBookAppointment,
  xolSelfRescheduleAppointment,
} from '@/feature/schedule/appointments/actions';
import { groupAppointmentsByCategory } from '@/feature/schedule/appointments/clubCategories';
import { book, bookOnScreen, codeOf } from '@/feature/schedule/appointments/epics/book';
import { xolSelfCancelAppointmentEpic } from '@/feature/schedule/appointments/epics/clubCancel';
import { showRescheduled } from '@/feature/schedule/appointments/epics/showChange';
import { lookForClubBooking } from '@/feature/schedule/appointments/lookForBooking';
import { getApptById, getBookedAppointmentData } from '@/feature/schedule/appointments/selectors';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';

const { appointmentTexts, appointmentStrings, appt } = strings;
const texts = appointmentTexts.bookNextAppointment;
const { appointmentRescheduled } = appointmentStrings.bookNextAppointment;
const { errorUnableToBookGeneralMessage } = appt;

const fetchAssociatedAppointmentsEpic: Epic = (actions, _store, { appointmentsService }) =>
  actions.pipe(
    ofType(fetchAssociatedAppointments),
    switchMap(({ payload: { externalApplicationID, userID } }) =>
      appointmentsService.getAssociatedAppointments$(externalApplicationID, userID).pipe(
        mergeMap((offer): Action[] => [
          associatedAppointments(offer.appointments),
          associatedAppointmentsByCategories(groupAppointmentsByCategory(offer)),
          toggleLoadingAssociatedAppointments(false),
        ]),
        answerFailure((failure) => [toggleLoadingAssociatedAppointments(false, codeOf(failure))]),
        startWithEndWith<Action>(toggleLoadingAssociatedAppointments(true)),
        untilUserSwitched(actions),
      ),
    ),
  );

/** Loads the free times of a club's trainer. A new request cancels a pending one, and so does closing the menu. */
const xolGetAppointmentAvailableTimeEpic: Epic = (actions, _store, { AvailabilityService }) =>
  actions.pipe(
    ofType(xolGetAppointmentAvailableTime),
    switchMap(({ payload: { data, selectedDate } }) => {
      const day = dayjs(selectedDate).startOf('day');
      const startTimeUtc = convertToUtc(day);
      const endTimeUtc = convertToUtc(day.add(1, 'day').startOf('day'));
      return concat(
        of(appointmentAvailability(0, []), toggleLoadingAppointmentAvailability(true)),
        AvailabilityService.xolGetAvailableTimes$({ ...data, startTimeUtc, endTimeUtc }).pipe(
          mergeMap(({ duration, startTimes }): Action[] => [
            appointmentAvailability(duration, startTimes),
            toggleLoadingAppointmentAvailability(false),
          ]),
          answerFailure((failure) => [toggleLoadingAppointmentAvailability(false, codeOf(failure))]),
        ),
      ).pipe(takeUntil(actions.pipe(ofType(menuClosed))));
    }),
  );

type Slots = ScreenParams['SelectSlotScreen'];
type Steps = {
  /** The start of the appointment, in UTC. */
  time: string;
  request: Observable<unknown>;
  /** The title of the message after a success. */
  done: string;
  /** The title of the message after a failure. */
  failed: string;
  /**
   * Tells whether the open screen with free times is for this appointment. Only then is it closed after the booking.
   */
  isMeant: (slots: Slots) => boolean;
  leave: Action[];
  /** Returns the actions that reload other data after the booking. */
  reload?: () => Action[];
};

/** Books an appointment at a club, or moves one. Used by the add menu and by the redesigned screen with free times. */
const bookInClub = (
  { time, request, isMeant, leave, reload = () => [], ...titles }: Steps,
  store: StoreHandle,
  services: Services,
) => {
  const { InfoBlock } = services;
  const steps = {
    loading: toggleLoadingAppointmentAvailability(true),
    failed: (failure: unknown) => toggleLoadingAppointmentAvailability(false, codeOf(failure)),
    explain: (failure: unknown) =>
      showInfo(titles.failed, getErrorResponseData(failure)?.message || errorUnableToBookGeneralMessage),
  };
  const hasEnded = toggleLoadingAppointmentAvailability(false);
  if (shownPage(store.getState())) {
    const close = [hasEnded, submenuClose(), menuClose()];
    return book(request.pipe(tap(() => InfoBlock.showBookedBlock())), store, { ...steps, time, close, reload });
  }
  const booked = getBookedAppointmentData(store.getState());
  const what = [booked.name, booked.bookedDate, booked.startTime].filter(Boolean).join(', ');
  return bookOnScreen(request.pipe(addSubjectOnceLeft(what, services)), {
    ...steps,
    done: () => {
      const popup = navigateTo(RouteNames.AppointmentBookedPopup, { ...booked, title: titles.done });
      const closing = closeScreenWhere(isMeant, [RouteNames.SelectSlotScreen], services, [...leave, popup]);
      // If the user has opened another screen meanwhile, show a short confirmation instead of the pop-up.
      if (!closing.includes(popup)) InfoBlock.showBookedBlock(booked.name);
      return [hasEnded, ...closing, ...reload()];
    },
    reload: [refreshCalendar()],
  });
};

const xolSelfBookAppointmentEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(xolSelfBookAppointment),
    mergeMap(({ payload: { data } }) => {
      const steps: Steps = {
        time: data.appointmentTime,
        request: services.appointmentsService.xolSelfBook$(data, lookForClubBooking(data, services)),
        done: texts.appointmentBooked,
        failed: texts.couldNotBook,
        isMeant: ({ externalAppointmentTypeID, eventLevelID, editAppointmentID }) =>
          !editAppointmentID &&
          externalAppointmentTypeID === data.externalAppointmentTypeID &&
          eventLevelID === data.levelID,
        // Also close the list of the club's appointments, if it is open behind the screen with free times.
        leave: [backTo(RouteNames.AppointmentListingScreen), navigateBack()],
      };
      return bookInClub(steps, store, services);
    }),
  );

const xolSelfRescheduleAppointmentEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(xolSelfRescheduleAppointment),
    mergeMap(({ payload }) => {
      const { appointmentID } = payload;
      const seen = getApptById(store.getState(), appointmentID)?.startDateUtc;
      const steps: Steps = {
        time: payload.appointmentTime,
        request: services.appointmentsService.xolSelfReschedule$(payload, seen),
        done: appointmentRescheduled,
        failed: texts.couldNotReschedule,
        isMeant: ({ editAppointmentID }) => editAppointmentID === appointmentID,
        leave: [navigateBack()],
        reload: () => showRescheduled(appointmentID, payload.appointmentTime, store.getState()),
      };
      return bookInClub(steps, store, services);
    }),
  );

/**
 * Reloads the club's appointments with the calendar, because bookings and cancellations change how many paid sessions the
 * member has left. Also tries again if the last load failed.
 */
const refreshAssociatedAppointmentsEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(refreshCalendar),
    mergeMap(() => {
      const state = getState();
      const { externalApplicationID, appointments, errorCode } = state.appointments.associatedAppointmentReducer;
      return externalApplicationID && (appointments.length || errorCode !== undefined)
        ? [fetchAssociatedAppointments(externalApplicationID, User.id(state))]
        : [];
    }),
  );

export const xolAppointmentEpics = combineEpics(
  fetchAssociatedAppointmentsEpic,
  refreshAssociatedAppointmentsEpic,
  xolGetAppointmentAvailableTimeEpic,
  xolSelfBookAppointmentEpic,
  xolSelfRescheduleAppointmentEpic,
  xolSelfCancelAppointmentEpic,
);
