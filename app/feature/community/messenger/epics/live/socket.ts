import { concatMap, ignoreElements, map, mergeMap } from 'rxjs';
import { updateToken } from '@/common/user/actions';
import { getUserSettings } from '@/common/user/requests/actions';
import { appLoggedIn, appRehydrateFinished } from '@/core/appEvents/actions';
import { connectivityChange } from '@/core/connectivity/actions';
import { reloadOpenScreens } from '@/core/requests/actions';
import { getDeviceId } from '@/core/socket/deviceId';
import { onceReopened } from '@/core/socket/onceReopened';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { userGroupGetList } from '@/feature/community/groups/actions';
import {
  newNotification,
  webSocketConnect,
  webSocketDisconnect,
  webSocketReopened,
  wsCheck,
} from '@/feature/community/messenger/actions/socket';
import {
  getThreadById,
  getThreadsUnread,
  updateThreadList,
  updateThreadMessageList,
} from '@/feature/community/messenger/actions/threads';
import { dispatchMessage } from '@/feature/community/messenger/epics/live/dispatchMessage';
import { getSelectedThreadId } from '@/feature/community/messenger/selectors/compose';
import { refreshOverviewData } from '@/feature/community/timeline/actions';
import { appState } from '@/platform/appState/appState';

const connectAppWebSocketEpic: Epic = (actions) =>
  actions.pipe(
    ofType(appLoggedIn, appRehydrateFinished),
    map(() => webSocketConnect()),
  );

/** Handles the actions in their order, because each one first has to wait for the device's id. */
const webSocketEpic: Epic = (actions, { getState, dispatch }, { User, Ws }) => {
  /**
   * True if `webSocketConnect` was dispatched but the socket isn't open yet, for example because the app is in the background.
   * The first connection needs `Ws.connect`, because `Ws.check` only reopens a socket.
   */
  let isAwaited = false;
  return actions.pipe(
    ofType(webSocketConnect, wsCheck, webSocketDisconnect),
    concatMap(async ({ type }) => {
      isAwaited ||= type === webSocketConnect.type;
      // A notification can start the app in the background. The socket stays closed there, because push notifications report
      // new messages.
      if (type === webSocketDisconnect.type || appState.current === 'background') return Ws.close();
      const uuid = await getDeviceId();
      const options = {
        accessToken: User.accessToken(getState()),
        uuid,
        onMessage: (event: Parameters<typeof dispatchMessage>[1]) => dispatchMessage(dispatch, event),
        onReopen: () => dispatch(webSocketReopened()),
      };
      if (isAwaited) Ws.connect(options);
      else Ws.check(options);
      isAwaited = false;
    }),
    ignoreElements(),
  );
};

const connectivityEpic: Epic = (actions) =>
  actions.pipe(
    ofType(connectivityChange),
    map(({ payload }) => (payload ? wsCheck() : webSocketDisconnect())),
  );

/** Connects again after a new token, because the server closes connections with an old one. */
const newTokenEpic: Epic = (actions) =>
  actions.pipe(
    ofType(updateToken),
    map(() => wsCheck()),
  );

/**
 * Loads what has changed while the connection was lost, also for open threads. After a return to the app, other epics already
 * reload the lists of threads and groups.
 */
const catchUpEpic: Epic = (actions, { getState }, { NavigationService, RouteNames }) =>
  actions.pipe(
    ofType(webSocketReopened, reloadOpenScreens),
    onceReopened(actions),
    mergeMap((action) => {
      const routes = NavigationService.selectors.getSnapshot()?.routes ?? [];
      const threads: string[] = [RouteNames.MessengerThreadV4, RouteNames.GroupThreadV4];
      const open = routes.flatMap(({ name, params }) => {
        const { threadId } = (params ?? {}) as { threadId?: number };
        return threads.includes(name) && threadId !== undefined ? [threadId] : [];
      });
      // The screen for a new message also shows the older messages to the same recipients, so reload that thread, too.
      const composed = getSelectedThreadId(getState());
      if (composed !== undefined && !open.includes(composed)) open.push(composed);
      const isReturn = reloadOpenScreens.match(action) && action.payload.isReturn;
      return [
        ...open.flatMap((threadId) => [getThreadById(threadId), updateThreadMessageList(threadId)]),
        ...(isReturn ? [] : [updateThreadList(), userGroupGetList(), getThreadsUnread()]),
      ];
    }),
  );

const newNotificationEpic: Epic = (actions) =>
  actions.pipe(
    ofType(newNotification),
    map(() => refreshOverviewData()),
  );

/**
 * Reloads the user's settings, which say whether there are new notifications. Some may have arrived while the connection was
 * lost.
 */
const bellEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(newNotification, webSocketReopened),
    map(() => getUserSettings({ userid: User.id(getState(), true) })),
  );

export const socketEpics = combineEpics(
  connectAppWebSocketEpic,
  webSocketEpic,
  connectivityEpic,
  newTokenEpic,
  catchUpEpic,
  newNotificationEpic,
  bellEpic,
);
