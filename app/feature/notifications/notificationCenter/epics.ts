import {
  catchError,
  concat,
  concatMap,
  connect,
  defer,
  endWith,
  exhaustMap,
  filter,
  ignoreElements,
  map,
  merge,
  mergeMap,
  of,
  switchMap,
  take,
  takeUntil,
  tap,
} from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { setUserSettings } from '@/common/user/requests/actions';
import { catchFailure, EMPTY, handleServerError, NO_OP, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type ActionStream, combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import * as centre from '@/feature/notifications/notificationCenter/actions';
import { openNotification } from '@/feature/notifications/notificationCenter/openNotification';
import type { NotificationStatus, NotificationView } from '@/feature/notifications/notificationCenter/types';
import { saveSessionUser } from '@/feature/people/clients/actions/session';

const PAGE = 20;

/** Who comes because the bell has news slides up to them, and has seen them then. */
const openNotificationCenterEpic: Epic = (actions, { getState }, { Group, User }) =>
  actions.pipe(
    ofType(centre.openNotificationCenter),
    mergeMap((): Action[] => {
      const state = getState();
      const hasNews = User.hasNewNotificationFlag(state, true);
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

type Page = { view: NotificationView; start?: number; append?: boolean };

/** A page for the user in view. It is of no use once the lists are emptied. */
const loadPage = (
  actions: ActionStream,
  store: StoreHandle,
  { NotificationCenterService: service, User }: Services,
  { view, start = 0, append = false }: Page,
) =>
  whenSettled(actions, store).pipe(
    mergeMap(() => service.getList$(User.id(store.getState()), view, start, PAGE)),
    map(({ notifications, total }) => centre.updateNotificationList(notifications, total, append)),
    catchFailure(centre.updateNotificationError()),
    takeUntil(actions.pipe(ofType(centre.clearNotificationData, saveSessionUser))),
    startWithEndWith<Action>(centre.toggleLoading(true), centre.toggleLoading(false)),
  );

const { openNotificationCenter, refreshNotificationCenter, setNotificationFilter } = centre;
/** The newest wish counts: an answer to an older one may belong to another view. */
const firstPageEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType<Action>(
      ...[openNotificationCenter, refreshNotificationCenter, setNotificationFilter].map(({ type }) => type),
    ),
    switchMap((action) => {
      if (!setNotificationFilter.match(action)) {
        return loadPage(actions, store, services, { view: store.getState().notificationCenterReducer.filter });
      }
      const { filter: view } = action.payload;
      return concat<Action[]>(of(centre.saveNotificationFilter(view)), loadPage(actions, store, services, { view }));
    }),
  );

/** A page that continues a list which is no longer there would leave a gap. */
const isReplaced = (actions: ActionStream) =>
  merge(
    actions.pipe(ofType(setNotificationFilter)),
    actions.pipe(
      ofType(centre.updateNotificationList),
      filter(({ payload }) => !payload.append),
    ),
  );

const extendNotificationCenterEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(centre.extendNotificationCenter),
    exhaustMap(() =>
      whenSettled(actions, store).pipe(
        mergeMap(() => {
          const state = store.getState();
          const { getNotificationListStart, getNotificationListTotal } = services.NotificationCenterModule;
          const start = getNotificationListStart(state);
          if (getNotificationListTotal(state) <= start) return of(NO_OP);
          const { filter: view } = state.notificationCenterReducer;
          return loadPage(actions, store, services, { view, start, append: true }).pipe(
            takeUntil(isReplaced(actions)),
            startWithEndWith<Action>(
              centre.notificationShowActivityIndicator(true),
              centre.notificationShowActivityIndicator(false),
            ),
          );
        }),
        takeUntil(actions.pipe(ofType(saveSessionUser))),
      ),
    ),
  );

const setReadEpic: Epic = (
  actions,
  { getState },
  { NotificationCenterModule, NotificationCenterService: service, User },
) =>
  actions.pipe(
    ofType(centre.setRead),
    exhaustMap(() => {
      const userID = User.id(getState());
      return service.setRead$(userID).pipe(
        filter(() => User.id(getState()) === userID),
        map(() =>
          NotificationCenterModule.isUnreadView(getState())
            ? centre.clearNotificationData()
            : centre.refreshNotificationCenter(),
        ),
        catchError(handleServerError(strings.notificationCenterStrings.unableToSetRead)),
      );
    }),
  );

/** The list changes at once. The server hears of the changes one after the other, so that the last one counts. */
const setNotificationStatusEpic: Epic = (
  actions,
  { getState },
  { NotificationCenterModule: { getCurrentStatus, getNextStatus }, NotificationCenterService: service },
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
          concatMap(({ id, status }: { id: number; status: NotificationStatus }) =>
            service.setStatus$(id, status).pipe(catchFailure(), ignoreElements(), endWith(null)),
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

export const notificationCenterEpics = combineEpics(
  openNotificationCenterEpic,
  openNotificationFilterEpic,
  firstPageEpic,
  extendNotificationCenterEpic,
  setReadEpic,
  switchIntoThreadEpic,
  setNotificationStatusEpic,
);
