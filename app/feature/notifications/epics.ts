import { mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { setUserSettings } from '@/common/user/requests/actions';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { openNotificationCenter } from '@/feature/notificationCenter/actions';
import { openEpics } from '@/feature/notifications/epics/open';
import { silentEpics } from '@/feature/notifications/epics/silent';

/** Who comes because the bell has news slides up to them, and has seen them then. */
export const openNotificationCenterEpic: Epic = (actions, { getState }, { Group, User }) =>
  actions.pipe(
    ofType(openNotificationCenter),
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

export const pushOpenEpics = combineEpics(openEpics, silentEpics);
