import { concatMap, ignoreElements, map, mergeMap } from 'rxjs';
import { updateToken } from '@/common/user/actions';
import { getUserSettings } from '@/common/user/requests/actions';
import { appLoggedIn, appRehydrateFinished } from '@/core/appEvents/actions';
import { connectivityChange } from '@/core/connectivity/actions';
import { loadAnew } from '@/core/requests/actions';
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

/** What is asked of the socket is done in the order in which it was asked, since the device's id has to be read first. */
const webSocketEpic: Epic = (actions, { getState, dispatch }, { User, Ws }) => {
  /** A check opens no first socket, so whoever comes to an app that was started in the background connects. */
  let isAwaited = false;
  return actions.pipe(
    ofType(webSocketConnect, wsCheck, webSocketDisconnect),
    concatMap(async ({ type }) => {
      isAwaited ||= type === webSocketConnect.type;
      // The phone starts the app for a notification, too, and then pushes tell of what is new.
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

/** The server has hung up on the old one, be it at the app's start or after a lost connection. */
const newTokenEpic: Epic = (actions) =>
  actions.pipe(
    ofType(updateToken),
    map(() => wsCheck()),
  );

/**
 * Whatever was written meanwhile is fetched, also for the threads that are open. The lists of threads and groups are asked for at
 * each return anyway.
 */
const catchUpEpic: Epic = (actions, { getState }, { NavigationService, RouteNames }) =>
  actions.pipe(
    ofType(webSocketReopened, loadAnew),
    onceReopened(actions),
    mergeMap((action) => {
      const routes = NavigationService.selectors.getSnapshot()?.routes ?? [];
      const threads: string[] = [RouteNames.MessengerThreadV4, RouteNames.GroupThreadV4];
      const open = routes.flatMap(({ name, params }) => {
        const { threadId } = (params ?? {}) as { threadId?: number };
        return threads.includes(name) && threadId !== undefined ? [threadId] : [];
      });
      // A new message is written below what its readers have said before.
      const composed = getSelectedThreadId(getState());
      if (composed !== undefined && !open.includes(composed)) open.push(composed);
      const isReturn = loadAnew.match(action) && action.payload.isReturn;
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

/** The settings say whether the bell has news, which may have come while the line was broken or the app away. */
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
