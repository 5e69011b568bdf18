import { map } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { type Epic, ofType } from '@/core/store/epics';
import { openComments } from '@/feature/community/comments/actions';

export const openCommentsEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openComments),
    map(({ payload }) => navigateTo(RouteNames.CommentsThread, payload, `${payload.type}_${payload.attachTo}`)),
  );
