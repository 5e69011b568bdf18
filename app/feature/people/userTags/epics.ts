import { map, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, isConnected, startWithEndWith } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { getUserTagList, openUserTag, saveList, toggleLoading } from '@/feature/people/userTags/actions';

const { error, errorNoConnection, errorRetrieve } = strings.dialogs;

/** The screen asks for the list as soon as it is there. */
const openUserTagEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openUserTag),
    mergeMap(({ payload: { id } }) => [toggleLoading(true), navigateTo(RouteNames.UserTags, { id }, `tags/${id}`)]),
  );

/** However it ends, the loader that the opening has started ends with it. */
const getListEpic: Epic = (actions, _store, { userTagService }) =>
  actions.pipe(
    ofType(getUserTagList),
    mergeMap(() =>
      isConnected().pipe(
        mergeMap((connected) =>
          connected
            ? userTagService.getList$().pipe(
                map(({ userTags }) => saveList(userTags)),
                catchFailure(showInfo(error, errorRetrieve)),
                startWithEndWith(toggleLoading(true), toggleLoading(false)),
              )
            : [showInfo('', errorNoConnection), toggleLoading(false)],
        ),
      ),
    ),
  );

export const userTagEpics = combineEpics(openUserTagEpic, getListEpic);
