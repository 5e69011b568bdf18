import { concat, map, mergeMap, of } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { showInfo } from '@/core/requests/actions';
import { ifConnected } from '@/core/requests/helpers';
import { inPlaceOf } from '@/core/requests/inPlace';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { getUserTagList, openUserTag, saveList, toggleLoading } from '@/feature/people/userTags/actions';

const { error, errorRetrieve } = strings.dialogs;

/**
 * Opens the tags of a client. Shows the loading indicator here already, because the screen loads the list as soon as
 * it opens.
 */
const openUserTagEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openUserTag),
    mergeMap(({ payload: { id } }) => [toggleLoading(true), navigateTo(RouteNames.UserTags, { id }, `tags/${id}`)]),
  );

/** Always ends the loading indicator that `openUserTag` has started, also without a connection. */
const getListEpic: Epic = (actions, { getState }, { userTagService }) =>
  actions.pipe(
    ofType(getUserTagList),
    mergeMap((asked) => {
      const isHeld = getState().userTag.data.length > 0;
      const load$ = userTagService.getList$().pipe(
        map(({ userTags }) => saveList(userTags)),
        inPlaceOf(asked, isHeld, { progress: toggleLoading, fail: () => [showInfo(error, errorRetrieve)] }),
      );
      return isHeld ? load$ : concat(load$.pipe(ifConnected), of(toggleLoading(false)));
    }),
  );

export const userTagEpics = combineEpics(openUserTagEpic, getListEpic);
