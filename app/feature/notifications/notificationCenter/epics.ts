import { catchError, connect, defer, endWith, filter, ignoreElements, map, merge, mergeMap, of, take, tap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { setUserSettings } from '@/common/user/requests/actions';
import { showInfo } from '@/core/requests/actions';
import { Status } from '@/core/requests/fetchStatus';
import { catchFailure, EMPTY, handleServerError } from '@/core/requests/helpers';
import { pagesEpic } from '@/core/requests/pages';
import { repeatIf } from '@/core/requests/repeatIf';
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
import { hasOwnNewNotifications } from '@/feature/notifications/notificationCenter/selectors';
import type { NotificationStatus } from '@/feature/notifications/notificationCenter/types';

const PAGE = 20;

/**
 * Opens the notification centre. If there are new notifications, the screen slides up instead of in from the side, and
 * the notifications no longer count as new.
 */
const openNotificationCenterEpic: Epic = (actions, { getState }, { Group, User }) =>
  actions.pipe(
    ofType(centre.openNotificationCenter),
    mergeMap((): Action[] => {
      const state = getState();
      // False in a client's session. The list then shows the client's notifications, so the trainer's own notifications
      // still count as new.
      const hasNewNotifications = hasOwnNewNotifications(state);
      const route = Group.allowTotalRedesign(state) ? RouteNames.XolNotificationCenter : RouteNames.NotificationCenter;
      const type = hasNewNotifications ? TRANSITION_TYPES.SLIDE_VERTICAL : TRANSITION_TYPES.SLIDE_HORIZONTAL;
      return [
        navigateTo(route, { transition: { type } }),
        qlUsageThrowEvent(EVENT_ACTION.NOTIFCENTER_OPEN),
        ...(hasNewNotifications ? [setUserSettings(User.id(state, true), { hasNewNotification: false })] : []),
      ];
    }),
  );

const openNotificationFilterEpic: Epic = (actions) =>
  actions.pipe(
    ofType(centre.openNotificationFilterScreen),
    map(() => navigateTo(RouteNames.NotificationFilter)),
  );

/**
 * Waits until the server has saved all changes between read and unread. Before that, its list contains old states and
 * positions.
 */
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

/**
 * Loads a page of notifications for the selected user. Only the latest request counts, because an earlier response may be for
 * another view.
 */
const pagesOfViewEpic: Epic = (actions, store, services) =>
  pagesEpic({
    first: [centre.openNotificationCenter, centre.refreshNotificationCenter, centre.setNotificationFilter],
    next: centre.extendNotificationCenter,
    getHeld: (state) => ({ rows: getNotifications(state), total: getNotificationListTotal(state) }),
    load: ({ asked, start }, state, { NotificationCenterService, User }) => {
      const view = centre.setNotificationFilter.match(asked)
        ? asked.payload.filter
        : state.notificationCenterReducer.filter;
      // Returns how many notifications the user has read since the request. In the unread view, they disappear from the
      // server's list too, so the next page starts earlier.
      const countRead = () => (start ? getNotifications(state).length - getNotifications(store.getState()).length : 0);
      return whenSettled(actions, store).pipe(
        mergeMap(() => NotificationCenterService.getList$(User.id(state), view, start - countRead(), PAGE)),
        // Emits when a notification is marked as read or unread.
        repeatIf(
          actions.pipe(
            ofType(centre.toggleExtend),
            filter(({ payload }) => !payload.enableExtend),
          ),
        ),
        map(({ notifications, total }) => ({ rows: notifications, total })),
      );
    },
    store: ({ isFirst, isLoading, status, page }, { asked, state }) => [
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
        mergeMap(() => [
          // Marks the stored notifications as read, because the reload may fail.
          centre.clearNotificationData(),
          ...(NotificationCenterModule.isUnreadView(getState()) ? [] : [centre.refreshNotificationCenter()]),
        ]),
        catchError(handleServerError(strings.dialogs.errorSetRead)),
      );
    }),
  );

/**
 * Marks a notification as read or unread, in the list at once and then on the server. Further pages can load only after
 * the server has processed all changes.
 */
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

/**
 * Opens a notification and marks it as read. If a trainer can't open a client's notification, it stays unread, so that the client
 * notices it.
 */
const switchIntoThreadEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(centre.switchIntoThread),
    mergeMap(({ payload: { item } }) => {
      const { getCurrentStatus, isUnreadStatus } = services.NotificationCenterModule;
      const state = getState();
      const opened = openNotification(item.data, state, services);
      const isRead = !opened.some(showInfo.match) && isUnreadStatus(getCurrentStatus(state, item.id));
      return [...opened, ...(isRead ? [centre.toggleNotificationItemStatus(item.id)] : [])];
    }),
  );

const { NotificationCenter, XolNotificationCenter } = RouteNames;

export const notificationCenterEpics = combineEpics(
  reloadEpic([NotificationCenter, XolNotificationCenter], () => centre.refreshNotificationCenter()),
  openNotificationCenterEpic,
  openNotificationFilterEpic,
  pagesOfViewEpic,
  setReadEpic,
  switchIntoThreadEpic,
  setNotificationStatusEpic,
);
