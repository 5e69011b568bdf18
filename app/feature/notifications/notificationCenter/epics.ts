import { catchError, connect, defer, endWith, filter, ignoreElements, map, merge, mergeMap, of, take, tap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { loadOpenAnew } from '@/common/navigation/loadOpenAnew';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { setUserSettings } from '@/common/user/requests/actions';
import { Status } from '@/core/requests/fetchStatus';
import { catchFailure, EMPTY, handleServerError } from '@/core/requests/helpers';
import { pagesEpic } from '@/core/requests/pages';
import type { Action } from '@/core/store/action';
import { type ActionStream, combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import * as centre from '@/feature/notifications/notificationCenter/actions';
import {
  getNotificationListTotal,
  getNotifications,
} from '@/feature/notifications/notificationCenter/notificationCenter';
import { openNotification } from '@/feature/notifications/notificationCenter/openNotification';
import { hasOwnNews } from '@/feature/notifications/notificationCenter/selectors';
import type { NotificationStatus } from '@/feature/notifications/notificationCenter/types';

const PAGE = 20;

/** Who comes because the bell has news slides up to them, and has seen them then. */
const openNotificationCenterEpic: Epic = (actions, { getState }, { Group, User }) =>
  actions.pipe(
    ofType(centre.openNotificationCenter),
    mergeMap((): Action[] => {
      const state = getState();
      // A client's list in their session tells nothing of the trainer's own.
      const hasNews = hasOwnNews(state);
      const route = Group.allowTotalRedesign(state) ? RouteNames.XolNotificationCenter : RouteNames.NotificationCenter;
      const type = hasNews ? TRANSITION_TYPES.SLIDE_VERTICAL : TRANSITION_TYPES.SLIDE_HORIZONTAL;
      return [
        navigateTo(route, { transition: { type } }),
        qlUsageThrowEvent(EVENT_ACTION.NOTIFCENTER_OPEN),
        ...(hasNews ? [setUserSettings(User.id(state, true), { hasNewNotification: false })] : []),
      ];
    }),
  );

const openNotificationFilterEpic: Epic = (actions) =>
  actions.pipe(
    ofType(centre.openNotificationFilterScreen),
    map(() => navigateTo(RouteNames.NotificationFilter)),
  );

/** Waits until the server knows of all that was read: until then it would tell of old states and places. */
const whenSettled = (actions: ActionStream, { getState }: StoreHandle) =>
  defer(() =>
    getState().notificationCenterReducer.enableExtend
      ? of(true)
      : actions.pipe(
          ofType(centre.toggleExtend),
          filter(({ payload }) => payload.enableExtend),
          take(1),
        ),
  );

/** A page for the user in view. The newest wish counts: an answer to an older one may belong to another view. */
const pagesOfViewEpic: Epic = (actions, store, services) =>
  pagesEpic({
    first: [centre.openNotificationCenter, centre.refreshNotificationCenter, centre.setNotificationFilter],
    next: centre.extendNotificationCenter,
    getHeld: (state) => ({ rows: getNotifications(state), total: getNotificationListTotal(state) }),
    load: ({ asked, start }, state, { NotificationCenterService, User }) => {
      const view = centre.setNotificationFilter.match(asked)
        ? asked.payload.filter
        : state.notificationCenterReducer.filter;
      // What is read until then is no part of the unread view any longer.
      const countRead = () => (start ? getNotifications(state).length - getNotifications(store.getState()).length : 0);
      return whenSettled(actions, store).pipe(
        mergeMap(() => NotificationCenterService.getList$(User.id(state), view, start - countRead(), PAGE)),
        map(({ notifications, total }) => ({ rows: notifications, total })),
      );
    },
    tell: ({ isFirst, isLoading, status, page }, { asked, state }) => [
      ...(isLoading && centre.setNotificationFilter.match(asked)
        ? [centre.saveNotificationFilter(asked.payload.filter)]
        : []),
      ...(page ? [centre.updateNotificationList(page.rows, page.total ?? 0, !isFirst, state.session?.userid)] : []),
      ...(status.status === Status.Error ? [centre.updateNotificationError()] : []),
      ...(isFirst ? [] : [centre.notificationShowActivityIndicator(isLoading)]),
      centre.toggleLoading(isLoading),
    ],
    until: () => actions.pipe(ofType(centre.clearNotificationData)),
  })(actions, store, services);

const setReadEpic: Epic = (
  actions,
  { getState },
  { NotificationCenterModule, NotificationCenterService: service, User },
) =>
  actions.pipe(
    ofType(centre.setRead),
    mergeMap(() => {
      const userID = User.id(getState());
      return service.setRead$(userID).pipe(
        filter(() => User.id(getState()) === userID),
        map(() =>
          NotificationCenterModule.isUnreadView(getState())
            ? centre.clearNotificationData()
            : centre.refreshNotificationCenter(),
        ),
        catchError(handleServerError(strings.dialogs.errorSetRead)),
      );
    }),
  );

/** The list changes at once, and grows again once the server knows of all changes. */
const setNotificationStatusEpic: Epic = (
  actions,
  { getState },
  { NotificationCenterModule: { getCurrentStatus, getNextStatus }, NotificationCenterService: service, User },
) => {
  let waiting = 0;
  return actions.pipe(
    ofType(centre.toggleNotificationItemStatus),
    mergeMap(({ payload: { id } }) => {
      const status = getCurrentStatus(getState(), id);
      return status ? [{ id, status: getNextStatus(status) }] : [];
    }),
    tap(() => {
      waiting += 1;
    }),
    connect((changes) =>
      merge(
        changes.pipe(mergeMap(({ id }) => [centre.toggleExtend(false), centre.toggleItemStatus(id)])),
        changes.pipe(
          mergeMap(({ id, status }: { id: number; status: NotificationStatus }) =>
            service.setStatus$(User.id(getState()), id, status).pipe(catchFailure(), ignoreElements(), endWith(null)),
          ),
          mergeMap(() => {
            waiting -= 1;
            return waiting ? EMPTY : of(centre.toggleExtend(true));
          }),
        ),
      ),
    ),
  );
};

/** Who has opened a notification has read it. */
const switchIntoThreadEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(centre.switchIntoThread),
    mergeMap(({ payload: { item } }) => {
      const { getCurrentStatus, isUnreadStatus } = services.NotificationCenterModule;
      const state = getState();
      return [
        ...openNotification(item.data, state, services),
        ...(isUnreadStatus(getCurrentStatus(state, item.id)) ? [centre.toggleNotificationItemStatus(item.id)] : []),
      ];
    }),
  );

const { NotificationCenter, XolNotificationCenter } = RouteNames;

export const notificationCenterEpics = combineEpics(
  loadOpenAnew([NotificationCenter, XolNotificationCenter], () => centre.refreshNotificationCenter()),
  openNotificationCenterEpic,
  openNotificationFilterEpic,
  pagesOfViewEpic,
  setReadEpic,
  switchIntoThreadEpic,
  setNotificationStatusEpic,
);
