import { concatMap, groupBy, map, mergeMap, of, switchMap } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, checkConnectionBefore } from '@/core/requests/helpers';
import { layOver } from '@/core/requests/layOver';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { getAddons, setAddons, setPermission, storeGroupAddons } from '@/feature/community/groups/actions';
import { withAddonsProgress } from '@/feature/community/groups/epics/shared';
import { toPermission } from '@/feature/community/groups/permission';
import type { GroupAddonsEntry } from '@/feature/community/groups/types';

const getAddonsEpic: Epic = (actions, _store, { userGroupService }) =>
  actions.pipe(
    ofType(getAddons),
    switchMap(({ payload: { id } }) =>
      userGroupService.getAddons$(id).pipe(
        map((body) => storeGroupAddons({ ...body, id })),
        catchFailure(),
        withAddonsProgress,
      ),
    ),
  );

/** What is chosen differs by one thing from what was seen then. Each save begins with what the one before has left. */
const setAddonEpic: Epic = (actions, { getState }, { userGroupService }) =>
  actions.pipe(
    ofType(setAddons, setPermission),
    map(({ payload }) => {
      const { id, ...chosen }: GroupAddonsEntry = payload;
      return { id, chosen, seen: getState().userGroups.groupAddons[id] };
    }),
    groupBy(({ id }) => id),
    mergeMap((ofGroup) =>
      ofGroup.pipe(
        concatMap((wish) =>
          of(wish).pipe(
            checkConnectionBefore(({ id, chosen, seen }) =>
              userGroupService.getAddons$(id).pipe(
                // Another leader may have changed something, too, such as the program.
                map((fresh) => ({
                  addons: chosen.addons && layOver(seen?.addons ?? {}, chosen.addons, fresh.addons),
                  permission:
                    chosen.permission &&
                    layOver(seen?.permission ?? toPermission(), chosen.permission, fresh.permission),
                })),
                mergeMap(({ addons, permission }) =>
                  userGroupService
                    .setAddons$(id, addons, permission)
                    .pipe(map(() => storeGroupAddons({ id, addons, permission }))),
                ),
                catchFailure(showInfo('', strings.addons.errorMessage)),
              ),
            ),
            withAddonsProgress,
          ),
        ),
      ),
    ),
  );

export const settingsEpics = combineEpics(getAddonsEpic, setAddonEpic);
