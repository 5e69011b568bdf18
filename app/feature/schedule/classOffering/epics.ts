import { concat, filter, map, mergeMap, of, switchMap } from 'rxjs';
import { convertToUtc, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { navigateTo } from '@/common/navigation/actions';
import { closeScreenOf } from '@/common/navigation/closeScreenOf';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { addSubjectOnceLeft, rememberScreen } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { fullRefreshApp } from '@/core/appState/actions';
import { reloadOpenScreens, showInfo } from '@/core/requests/actions';
import { ERRORS, getErrorType } from '@/core/requests/errorType';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { answerFailure, getErrorResponseData, ifConnected } from '@/core/requests/helpers';
import { pagesEpic } from '@/core/requests/pages';
import { repeatIf } from '@/core/requests/repeatIf';
import { switchPer } from '@/core/requests/switchPer';
import { isFinalRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { type ActionStream, combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { fetchCreditList } from '@/feature/purchases/sessionCredits/actions';
import { appt, openAppointment, removeAppt } from '@/feature/schedule/appointments/actions';
import { formatDateToLocal } from '@/feature/schedule/appointments/dates';
import { getInternalEventCategory } from '@/feature/schedule/appointments/rules';
import { calendarItemRead, refreshCalendar } from '@/feature/schedule/calendar/actions';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import * as actions from '@/feature/schedule/classOffering/actions';
import { addToDays } from '@/feature/schedule/classOffering/days';
import { classDetailsById, getSelfBookErrorMessage } from '@/feature/schedule/classOffering/rules';
import { getClassDetails, getSeeAll } from '@/feature/schedule/classOffering/selectors';
import type { ClassOffering, ClassOfferingDataset } from '@/feature/schedule/classOffering/types';
import { isTablet } from '@/ui/screen/device';

const PAGE = 30;

const { alert } = strings.classOfferingTexts;
const { Refreshing, Success } = Status;

const setStatus = (dataset: ClassOfferingDataset, status: Status, code?: number) =>
  actions.setLoadingClassOffering(dataset, configFetchStatus(status, code));
const setSelfBook = (id: number, status: Status, code?: number) =>
  actions.setSelfBookStatus(id, configFetchStatus(status, code));
const codeOf = (failure: unknown) => getErrorResponseData(failure)?.code;

/** Repeats the load of a list if a class was booked or cancelled meanwhile: the response could still show its old state. */
const repeatIfChanged = (stream: ActionStream) =>
  repeatIf(stream.pipe(ofType(actions.setClassOfferingDetailByID, removeAppt)));

// The rows of the home screen

const fetchAllCarousels: Epic = (stream, { getState }, { Group }) =>
  stream.pipe(
    ofType(actions.fetchAllCarouselClassOffering),
    mergeMap(() => [
      ...(Group.showClientClassBookingUIVirtual(getState()) ? [actions.fetchCarouselClassOffering('virtual')] : []),
      ...(Group.showClientClassBookingUIInPerson(getState()) ? [actions.fetchCarouselClassOffering('inPerson')] : []),
    ]),
  );

const fetchCarousel: Epic = (stream, { getState }, { classOfferingService, User }) =>
  stream.pipe(
    ofType(actions.fetchCarouselClassOffering),
    switchPer(
      ({ payload }) => payload.dataset,
      ({ payload: { dataset } }) => {
        const count = isTablet() ? 12 : 6;
        const query = {
          clientID: User.id(getState()),
          isVirtual: dataset === 'virtual',
          onlyWithinBookingWindow: true,
          startDate: convertToUtc(new Date()),
          start: 0,
          count,
        };
        return concat(
          of(setStatus(dataset, Refreshing)),
          classOfferingService.classOfferingList$(query).pipe(
            repeatIfChanged(stream),
            mergeMap(({ classes, total }): Action[] => {
              const ids = classes.map(({ appointmentID }) => appointmentID);
              return [
                actions.setCarouselClassOffering(dataset, ids, classDetailsById(classes), total > count),
                setStatus(dataset, Success),
              ];
            }),
          ),
        ).pipe(
          answerFailure((failure) => [setStatus(dataset, Status.Error, codeOf(failure))]),
          untilUserSwitched(stream),
        );
      },
    ),
  );

// The list of all classes

const openSeeAll: Epic = (stream) =>
  stream.pipe(
    ofType(actions.openClassOfferingScreen),
    mergeMap((): Action[] => [actions.fetchSeeAllClassOffering(), navigateTo(RouteNames.SeeAllClassScreen)]),
  );

/** Returns which classes to load: true for virtual ones, false for those in person, `undefined` for both. */
const getKind = (state: RootState, { Group }: Services) => {
  const isVirtual = Group.showClientClassBookingUIVirtual(state);
  return isVirtual === Group.showClientClassBookingUIInPerson(state) ? undefined : isVirtual;
};

const seeAll: Epic = (...args) => {
  /** The start of the first page's query. The next pages use the same start, so that they continue the same list. */
  let startDate = '';
  return pagesEpic({
    first: actions.fetchSeeAllClassOffering,
    next: actions.appendSeeAllClassOffering,
    idKey: 'appointmentID',
    getHeld: (state) => {
      const { sections, hasMore } = getSeeAll(state);
      return { rows: sections.flatMap(({ ids }) => ids), hasMore };
    },
    load: ({ start }, state, services) => {
      if (!start) startDate = convertToUtc(new Date());
      const query = {
        clientID: services.User.id(state),
        isVirtual: getKind(state, services),
        onlyWithinBookingWindow: false,
        startDate,
        start,
        count: PAGE,
      };
      return services.classOfferingService.classOfferingList$(query).pipe(
        repeatIfChanged(args[0]),
        map(({ classes, received, total }) => ({ rows: classes, total, isLast: start + received >= total })),
      );
    },
    store: ({ isFirst, status, page }, { state }) => {
      if (!page) return actions.setSeeAllClassOffering({ fetchStatus: status }, {});
      const sections = addToDays(isFirst ? [] : getSeeAll(state).sections, page.rows);
      const { hasMore } = page;
      return actions.setSeeAllClassOffering({ fetchStatus: status, hasMore, sections }, classDetailsById(page.rows));
    },
  })(...args);
};

// A single class

const keyOf = (id: number) => ({ id, type: CalendarItemType.Appointment });

/**
 * Stores a loaded class and updates its row in the calendar. A client's calendar shows only booked classes, so the row is
 * removed if the client hasn't booked the class.
 */
const learn = (offering: ClassOffering, state: RootState, { User }: Services): Action[] => {
  const { appointmentID: id, startDate, endDate, isClientAlreadyBooked } = offering;
  const isShown = isClientAlreadyBooked || !User.isClientSession(state);
  const times = { startDate: formatDateToLocal(startDate), endDate: formatDateToLocal(endDate) };
  return [actions.setClassOfferingDetailByID(id, offering), calendarItemRead(keyOf(id), isShown ? times : null)];
};

const forgetIfGone = (id: number, failure: unknown): Action[] =>
  getErrorType(getErrorResponseData(failure)) === ERRORS.ENTRY_DELETED
    ? [actions.removeClassOffering(id), removeAppt([id]), calendarItemRead(keyOf(id), null)]
    : [];

const open: Epic = (stream, { getState }, services) => {
  const { classOfferingService, User } = services;
  return stream.pipe(
    ofType(actions.openClassOfferingDetail),
    // If the user quickly presses two classes, only the last one opens.
    switchMap(({ payload: { id } }) => {
      const isThere = rememberScreen(services);
      const open$ = concat(
        of(setStatus('detailById', Refreshing)),
        classOfferingService
          .getClassOffering$({ clientID: User.id(getState()), appointmentID: id })
          .pipe(
            mergeMap((offering): Action[] => [
              ...learn(offering, getState(), services),
              setStatus('detailById', Success),
              ...(isThere() ? [actions.navigateClassOfferingDetail(offering)] : []),
            ]),
          ),
      ).pipe(
        answerFailure((failure): Action[] => {
          const failed = setStatus('detailById', Status.Error, codeOf(failure));
          // Without a response, open the class with the stored data.
          const held = isFinalRefusal(failure) ? undefined : getClassDetails(getState())[id];
          if (held) return isThere() ? [failed, actions.navigateClassOfferingDetail(held)] : [failed];
          const reason = getSelfBookErrorMessage(codeOf(failure));
          return [failed, ...forgetIfGone(id, failure), showInfo(strings.dialogs.unableToLoad, reason)];
        }),
        untilUserSwitched(stream),
      );
      return getClassDetails(getState())[id] ? open$ : open$.pipe(ifConnected);
    }),
  );
};

const chooseScreen = ({ appointmentID: id, ...offering }: ClassOffering, isRedesigned: boolean): Action[] => {
  if (!offering.isClientAlreadyBooked) {
    return [
      fetchCreditList(),
      setSelfBook(id, Success),
      navigateTo(
        RouteNames.ClassOfferingDetailScreen,
        { id, transition: { type: isRedesigned ? 'slideVertical' : 'slideHorizontal' } },
        `offering/${id}`,
      ),
    ];
  }
  const { eventCategory } = offering.appointmentType;
  if (offering.canView) {
    return [openAppointment({ id, date: getAPIFormattedDate(offering.startDate, true), eventCategory })];
  }
  const { title, message } = strings.appointmentTexts.appointment.viewPermissionError;
  const category = getInternalEventCategory(eventCategory);
  return [showInfo(title[category], message[category])];
};

const navigate: Epic = (stream, { getState }, { Group }) =>
  stream.pipe(
    ofType(actions.navigateClassOfferingDetail),
    mergeMap(({ payload }) => chooseScreen(payload.classOffering, Group.allowTotalRedesign(getState()))),
  );

const fetchOne: Epic = (stream, { getState }, services) => {
  const { classOfferingService, User } = services;
  return stream.pipe(
    ofType(actions.fetchClassOfferingByID),
    switchPer(
      ({ payload }) => payload.id,
      ({ payload: { id } }) =>
        concat(
          of(setSelfBook(id, Status.Loading)),
          classOfferingService
            .getClassOffering$({ clientID: User.id(getState()), appointmentID: id })
            .pipe(
              mergeMap((offering): Action[] => [...learn(offering, getState(), services), setSelfBook(id, Success)]),
            ),
        ).pipe(
          answerFailure((failure): Action[] => [
            setSelfBook(id, Status.Error, codeOf(failure)),
            ...forgetIfGone(id, failure),
          ]),
          untilUserSwitched(stream),
        ),
    ),
  );
};

const bookAsSeen$ = (id: number, state: RootState, { classOfferingService, User }: Services) =>
  classOfferingService.selfBookClass$(id, User.id(state), getClassDetails(state)[id]?.startDate);

const book: Epic = (stream, { getState }, services) =>
  stream.pipe(
    ofType(actions.selfBookClass),
    mergeMap(({ payload: { appointmentID: id } }) => {
      const name = getClassDetails(getState())[id]?.appointmentType.name;
      const clientID = services.User.id(getState());
      return concat(
        of(setSelfBook(id, Status.Loading)),
        bookAsSeen$(id, getState(), services).pipe(
          mergeMap((): Action[] => {
            services.InfoBlock.showBookedBlock(name);
            // If another client was selected before the response, the stored class shows that client's bookings.
            const held = services.User.id(getState()) === clientID ? getClassDetails(getState())[id] : undefined;
            return [
              ...(held ? [actions.setClassOfferingDetailByID(id, { ...held, isClientAlreadyBooked: true })] : []),
              actions.fetchClassOfferingByID(id),
              fetchCreditList(),
              refreshCalendar(),
              ...closeScreenOf(id, [RouteNames.ClassOfferingDetailScreen], services),
            ];
          }),
          addSubjectOnceLeft(name, services),
        ),
      ).pipe(
        answerFailure((failure): Action[] => [
          setSelfBook(id, Status.Error, codeOf(failure)),
          showInfo(alert.unableToBookTitle, getSelfBookErrorMessage(codeOf(failure))),
          // Reload the class and the credits. The data on screen was outdated, and the client may have used the last credit on
          // another device.
          actions.fetchClassOfferingByID(id),
          fetchCreditList(),
        ]),
        ifConnected,
      );
    }),
  );

/** Reloads a class in all lists after its appointment was cancelled or moved. */
const followAppointments: Epic = (stream, { getState }) =>
  stream.pipe(
    ofType(removeAppt, appt),
    mergeMap((action) => {
      const details = getClassDetails(getState());
      if (removeAppt.match(action)) return action.payload.ids.filter((id) => id in details);
      const { id, startDate } = action.payload.item;
      return id in details && formatDateToLocal(details[id].startDate) !== startDate ? [id] : [];
    }),
    map((id) => actions.fetchClassOfferingByID(id)),
  );

/** Reloads the open class screens, because a booking without a response may have succeeded. */
const reloadOpenClasses = combineEpics(
  reloadEpic([RouteNames.SeeAllClassScreen], () => actions.fetchSeeAllClassOffering()),
  // Load the list of all classes at the start of the app, if the app has reopened its screen.
  (stream, _store, { NavigationService }) =>
    stream.pipe(
      ofType(fullRefreshApp),
      filter(({ payload }) => !payload.nextAppState),
      filter(() => NavigationService.selectors.isScreenInRoutes(RouteNames.SeeAllClassScreen)()),
      map(() => actions.fetchSeeAllClassOffering()),
    ),
  reloadEpic([RouteNames.ClassOfferingDetailScreen], ({ id }) => [
    actions.fetchClassOfferingByID(id),
    fetchCreditList(),
  ]),
  (stream, { getState }) =>
    stream.pipe(
      ofType(reloadOpenScreens),
      filter(() => {
        const { virtual, inPerson } = getState().classOffering;
        return [virtual, inPerson].some(({ fetchStatus }) => fetchStatus.status !== Status.Loading);
      }),
      map(() => actions.fetchAllCarouselClassOffering()),
    ),
);

export const classOfferingEpics = combineEpics(
  reloadOpenClasses,
  fetchAllCarousels,
  fetchCarousel,
  openSeeAll,
  seeAll,
  open,
  navigate,
  fetchOne,
  book,
  followAppointments,
);
