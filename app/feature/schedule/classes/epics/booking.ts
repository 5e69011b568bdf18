import { mergeMap } from 'rxjs';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { navigateTo } from '@/common/navigation/actions';
import { closeScreenOf } from '@/common/navigation/closeScreenOf';
import { addSubjectOnceLeft } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, getErrorResponseData, getReason, ifConnected, startWithEndWith } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { resetXolShopServicesFilter, setXolShopServicesFilter } from '@/feature/purchases/shop/actions';
import { toggleIndicatorAction } from '@/feature/schedule/appointments/actions';
import { showCancelled } from '@/feature/schedule/appointments/epics/showChange';
import { getApptById } from '@/feature/schedule/appointments/selectors';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { classBookingChanged } from '@/feature/schedule/classes/actions';
import { isInFront } from '@/feature/schedule/classes/epics/details';
import { classic, type Generation, redesigned } from '@/feature/schedule/classes/generations';
import {
  formatBookedDate,
  formatClassTime,
  getClassDuration,
  mapClassTimeToLocal,
} from '@/feature/schedule/classes/times';
import type { ClassBookingRequest, ClubClass } from '@/feature/schedule/classes/types';

const { lastStopTaken, unableToBookClass, unableToCancelClass } = strings.findAClass;

/** Finds a class in the stored data of the classic look and of the redesigned look. */
const findClass = (state: RootState, isMeant: (item: ClubClass) => boolean) =>
  classic.select.find(state, isMeant) ?? redesigned.select.find(state, isMeant);

/**
 * Shows the loading indicator only on the screen of this class, because the member can book other classes at the same time.
 * `externalID` is missing if the class isn't stored. Then no screen shows it.
 */
const showProgress = ({ actions }: Generation, externalID = '') =>
  startWithEndWith<Action>(
    actions.toggleLoadingAction(externalID, true),
    actions.toggleLoadingAction(externalID, false),
  );

/** Reloads the class after an error, because its stored data was outdated. */
const reload = ({ actions }: Generation, item?: ClubClass) =>
  item ? [actions.getClassByID(item.externalID, item.externalApplicationID)] : [];

const sayBooked = (item?: ClubClass) => {
  const title = strings.findAClassReimagineTexts.classBooked;
  if (!item) return { title, name: '', startTime: '', endTime: '', bookedDate: '', duration: '', location: '' };
  const { localStartDate, localEndDate, className, locationName = '' } = mapClassTimeToLocal(item);
  return {
    title,
    name: className,
    startTime: formatClassTime({ date: localStartDate }),
    endTime: formatClassTime({ date: localEndDate }),
    bookedDate: formatBookedDate(localStartDate),
    duration: getClassDuration(localStartDate, localEndDate),
    location: locationName,
  };
};

/** Returns a text such as "Yoga, Wed, 3 Jun, 6:00 PM". The user may already look at another class when the message appears. */
const nameClass = (item?: ClubClass) =>
  item && `${item.className}, ${formatClassTime({ date: item.startDate, showDay: true, isUTC: true })}`;

/** Opens the shop with the services that pay for the class. The shop books the class after the payment. */
const sellClass = (clientID: number, item: ClubClass | undefined, isRedesigned: boolean): Action[] => {
  const { externalClassTypeID, className, externalTrainerID, levelID } = item ?? {};
  const shop = navigateTo(isRedesigned ? RouteNames.ShopServicesScreenReimagine : RouteNames.ShopServicesScreen);
  // If the class lacks one of these values, open the shop without a filter. With the filter of an earlier class, the
  // member would pay for the wrong one.
  if (!(item && externalClassTypeID && className && externalTrainerID && levelID)) {
    return [resetXolShopServicesFilter(), shop];
  }
  const { externalApplicationID, externalID: eventID } = item;
  const wanted = { externalApplicationID, externalTrainerID, levelID, eventID, serviceName: className };
  if (!isRedesigned) {
    const params = { ...wanted, externalEventTypeID: externalClassTypeID, headerTitle: 'Class' } as const;
    return [navigateTo(RouteNames.SelfRechargeScreen, params)];
  }
  const filter = { ...wanted, clientID, externalAppointmentTypeID: externalClassTypeID, filterTitle: 'Class' } as const;
  return [setXolShopServicesFilter(filter), shop];
};

const bookClass =
  (generation: Generation): Epic =>
  (stream, { getState }, services) => {
    const { actions, select } = generation;
    const { findAClassService, Group, InfoBlock, User } = services;

    const explain = (failure: unknown, { eventID, externalApplicationID, userID }: ClassBookingRequest): Action[] => {
      const { code, message } = getErrorResponseData(failure) ?? {};
      const state = getState();
      const item = select.getById(state, eventID);
      const refused = showInfo(unableToBookClass.title, getReason(failure, unableToBookClass.description));
      // Another client was selected in the meantime. They must not join the waitlist or pay for the class.
      if (User.id(state) !== userID) return [refused];
      switch (code) {
        case RefusalCode.clubClassLastSpotTaken:
          return [
            showInfo(lastStopTaken.title, lastStopTaken.description),
            // If the member is already on the waitlist, only reload the class. Otherwise add the member to the waitlist.
            ...(item?.waitlistID ? reload(generation, item) : [actions.joinWaitlist(eventID, externalApplicationID)]),
          ];
        case RefusalCode.clubClassFull:
          return [showInfo(lastStopTaken.title, message), ...reload(generation, item)];
        case RefusalCode.clubClassNoFunding:
          // The shop opens only if the user is still on this screen. It doesn't open for staff, because it charges the
          // signed-in user.
          return isInFront(eventID, services) && User.isClient(state)
            ? sellClass(User.id(state), item, Group.allowTotalRedesign(state))
            : [refused];
        default:
          return [refused, ...reload(generation, item)];
      }
    };

    return stream.pipe(
      ofType(actions.bookClassAction),
      mergeMap(({ payload }) => {
        const { eventID } = payload;
        const request = { ...payload, userID: User.id(getState()) };
        const item = select.getById(getState(), eventID);
        return findAClassService.bookClass(request, item).pipe(
          mergeMap((): Action[] => {
            // If another client was selected before the response, the stored class shows that client's bookings. So don't mark
            // it as booked.
            const isSelected = User.id(getState()) === request.userID;
            const changed = classBookingChanged(eventID, isSelected ? { isBooked: true } : {});
            if (isInFront(eventID, services)) {
              const booked = sayBooked(select.getById(getState(), eventID));
              return [changed, navigateTo(RouteNames.AppointmentBookedPopup, booked)];
            }
            InfoBlock.showBookedBlock(item?.className);
            return [changed];
          }),
          addSubjectOnceLeft(nameClass(item), services),
          answerFailure((failure) => explain(failure, request)),
          showProgress(generation, eventID),
          ifConnected,
        );
      }),
    );
  };

/**
 * Cancels a booking. `classID` is the id of the booking, which is an appointment in the calendar. The class itself isn't
 * cancelled.
 */
const cancelClass =
  (generation: Generation): Epic =>
  (stream, { getState }, services) =>
    stream.pipe(
      ofType(generation.actions.cancelClassAction),
      mergeMap(({ payload: { classID } }) => {
        const find = (state: RootState) => findClass(state, ({ bookedClassID }) => bookedClassID === classID);
        const userID = services.User.id(getState());
        const booking = getApptById(getState(), classID);
        const item = find(getState());
        const start = item?.startDate ?? (booking && convertToUtc(booking.startDate));
        return services.findAClassService.cancelClass({ classID, userID }, start).pipe(
          mergeMap((): Action[] => {
            services.InfoBlock.showCanceledBlock();
            return [
              ...closeScreenOf(classID, [RouteNames.Appointment, RouteNames.AppointmentScreenClient], services),
              ...showCancelled([classID]),
              classBookingChanged(find(getState())?.externalID, { isBooked: false, bookedClassID: undefined }),
            ];
          }),
          addSubjectOnceLeft(nameClass(item), services),
          answerFailure((failure): Action[] => {
            const isTooLate = getErrorResponseData(failure)?.code === RefusalCode.clubClassPrimaryOnly;
            const text = isTooLate ? unableToCancelClass.description : getReason(failure);
            return [
              showInfo(unableToCancelClass.title, text),
              refreshCalendar(),
              ...reload(generation, find(getState())),
            ];
          }),
          startWithEndWith<Action>(toggleIndicatorAction(true, classID), toggleIndicatorAction(false, classID)),
          showProgress(generation, item?.externalID),
          ifConnected,
        );
      }),
    );

const explainWaitlist = (failure: unknown) =>
  showInfo(strings.dialogs.error, getReason(failure, strings.dialogs.errorTryAgain));

const joinWaitlist =
  (generation: Generation): Epic =>
  (stream, { getState }, services) => {
    const { findAClassService, InfoBlock, User } = services;
    const { actions, select } = generation;
    return stream.pipe(
      ofType(actions.joinWaitlist),
      mergeMap(({ payload }) => {
        const { eventID } = payload;
        const request = { ...payload, userID: User.id(getState()) };
        const item = select.getById(getState(), eventID);
        return findAClassService.joinWaitlist(request, item).pipe(
          mergeMap(() => {
            InfoBlock.showJoinedBlock();
            return [classBookingChanged(eventID)];
          }),
          addSubjectOnceLeft(nameClass(item), services),
          answerFailure((failure): Action[] => [
            explainWaitlist(failure),
            ...reload(generation, select.getById(getState(), eventID)),
          ]),
          showProgress(generation, eventID),
          ifConnected,
        );
      }),
    );
  };

const leaveWaitlist =
  (generation: Generation): Epic =>
  (stream, { getState }, services) => {
    const { findAClassService, User } = services;
    return stream.pipe(
      ofType(generation.actions.leaveWaitlist),
      mergeMap(({ payload: { waitlistID } }) => {
        const userID = User.id(getState());
        const left = findClass(getState(), (item) => item.waitlistID === waitlistID);
        return findAClassService.leaveWaitlist({ waitlistID, userID }, left?.startDate).pipe(
          mergeMap(() => {
            // As in `bookClass`: after a switch to another client, the stored class shows that client's place on the waitlist.
            const isSelected = User.id(getState()) === userID;
            return [classBookingChanged(left?.externalID, isSelected ? { waitlistID: undefined } : {})];
          }),
          addSubjectOnceLeft(nameClass(left), services),
          answerFailure((failure): Action[] => [explainWaitlist(failure), ...reload(generation, left)]),
          showProgress(generation, left?.externalID),
          ifConnected,
        );
      }),
    );
  };

/** Creates the epics that book and cancel classes, and join and leave waitlists. */
export const buildBookingEpics = (generation: Generation) =>
  combineEpics(bookClass(generation), cancelClass(generation), joinWaitlist(generation), leaveWaitlist(generation));
