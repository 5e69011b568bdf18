import { map, mergeMap, of, switchMap } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, checkConnectionBefore } from '@/core/requests/helpers';
import { layOver } from '@/core/requests/layOver';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { getAddons, setAddons, setPermission, storeGroupAddons } from '@/feature/community/groups/actions';
import { oncePerWish, withAddonsProgress } from '@/feature/community/groups/epics/shared';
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

const setAddonEpic: Epic = (actions, { getState }, { userGroupService }) =>
  actions.pipe(
    ofType(setAddons, setPermission),
    oncePerWish((wish) => {
      const { id, ...chosen }: GroupAddonsEntry = wish.payload;
      const { addons: seenAddons = {}, permission: seenPermission = toPermission() } =
        getState().userGroups.groupAddons[id] ?? {};
      const refusal = showInfo('', strings.addons.errorMessage);
      return of(wish).pipe(
        checkConnectionBefore(() =>
          userGroupService.getAddons$(id).pipe(
            // Another leader may have changed something, too, such as the program.
            map((fresh) => ({
              addons: chosen.addons && layOver(seenAddons, chosen.addons, fresh.addons),
              permission: chosen.permission && layOver(seenPermission, chosen.permission, fresh.permission),
            })),
            mergeMap(({ addons, permission }) =>
              userGroupService
                .setAddons$(id, addons, permission)
                .pipe(map(({ data }) => (data.code === 0 ? storeGroupAddons({ id, addons, permission }) : refusal))),
            ),
            catchFailure(refusal),
          ),
        ),
        withAddonsProgress,
      );
    }),
  );

export const settingsEpics = combineEpics(getAddonsEpic, setAddonEpic);
