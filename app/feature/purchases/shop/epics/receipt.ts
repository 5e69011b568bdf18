/*
 * Answers the buttons of the receipt: one opens the agreement as a PDF, the other leads to the
 * screen for booking. Both epics send their request, stop waiting when the member leaves the
 * screen, turn a failure into a message and show the loader meanwhile. A second press is dropped
 * while the first is still being answered.
 */
import { exhaustMap, ignoreElements, mergeMap } from 'rxjs';
import { navigateTo, popToTop } from '@/common/navigation/actions';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { createPdfFile } from '@/core/files/createPdfFile';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, getErrorResponseData, ifConnected, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  getEventTypeDetailsById,
  getRecurringSubscriptionsAgreement,
  toggleLoadingAction,
} from '@/feature/purchases/shop/actions';
import type { EventTypeDetails } from '@/feature/purchases/shop/types';
import { submenuOpen } from '@/feature/schedule/addMenu/actions';
import { MENU_TYPE } from '@/feature/schedule/addMenu/types';
import { classActions, setupFilterFromStorefront, xolClassActions } from '@/feature/schedule/classes/actions';
import { documentsPath } from '@/platform/files/files';

const { error, somethingWentWrong } = strings.xolShopStrings;

/**
 * Prefers the server's message. An absent or empty one gives way to the general text.
 */
const showFailure = answerFailure((failure) => [
  showInfo(error, getErrorResponseData(failure)?.message || somethingWentWrong),
]);
/**
 * Applied after `showFailure`, which turns an error into actions, so the loader is also switched
 * off after a failure.
 */
const withLoader = startWithEndWith<Action>(toggleLoadingAction(true), toggleLoadingAction(false));

/**
 * Opening the file yields nothing for the store, so `ignoreElements` drops the values, while
 * errors still get through to `showFailure`. `untilScreenLeft` stands before the viewer, so that
 * no document pops up over another screen.
 */
const recurringSubscriptionAgreementEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(getRecurringSubscriptionsAgreement),
    exhaustMap(({ payload }) => {
      // Every agreement uses this same path. `exhaustMap` keeps two requests from working on the
      // file at once.
      const file = `${documentsPath}/RecurringSubscriptionAgreement.pdf`;
      return services.xolShopService.getRecurringSubscriptionAgreement$(payload).pipe(
        mergeMap(({ documentTemplatePdf }) => createPdfFile(file, documentTemplatePdf)),
        untilScreenLeft(services),
        mergeMap(() => services.FileViewer.open$(file)),
        ignoreElements(),
        showFailure,
        withLoader,
        ifConnected,
      );
    }),
  );

/** Opens the screen on which the purchase can be booked. */
const openBooking = ({ category, eventTypeId, name }: EventTypeDetails, isRedesigned: boolean): Action[] => {
  // Whatever isn't exactly 'class' is handled as an appointment.
  if (category === 'class') {
    // Only the search outside the redesign takes the event type as a filter, which has to be set
    // before that screen opens.
    return isRedesigned
      ? [popToTop(), xolClassActions.navigateToFindAClass()]
      : [setupFilterFromStorefront([{ eventTypeId, name }]), classActions.navigateToFindAClass()];
  }
  // The redesigned list opens without a type, whereas the menu starts with the type that was
  // bought.
  return [
    popToTop(),
    isRedesigned
      ? navigateTo(RouteNames.AppointmentListingScreen)
      : submenuOpen(MENU_TYPE.XOL_APPOINTMENT_TYPE_PICKER, { appointmentTypeID: eventTypeId, forceClose: true }),
  ];
};

const getEventTypeDetailsByIdEpic: Epic = (actions, { getState }, services) => {
  const { Group, xolShopService } = services;
  return actions.pipe(
    ofType(getEventTypeDetailsById),
    exhaustMap(({ payload }) => {
      // Read once before the request, so the whole answer follows one design. An answer without a
      // type isn't an error of the request, so it gets its own message below.
      const isRedesigned = Group.allowTotalRedesign(getState());
      return xolShopService.getEventTypeDetailsById$(payload).pipe(
        untilScreenLeft(services),
        mergeMap((type) => (type ? openBooking(type, isRedesigned) : [showInfo(error, somethingWentWrong)])),
        showFailure,
        withLoader,
        ifConnected,
      );
    }),
  );
};

export const receiptEpics = combineEpics(recurringSubscriptionAgreementEpic, getEventTypeDetailsByIdEpic);
