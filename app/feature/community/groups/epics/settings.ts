import { map, of, switchMap } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, checkConnectionBefore } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { getAddons, setAddons, setPermission, storeGroupAddons } from '@/feature/community/groups/actions';
import { oncePerWish, withAddonsProgress } from '@/feature/community/groups/epics/shared';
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

const setAddonEpic: Epic = (actions, _store, { userGroupService }) =>
  actions.pipe(
    ofType(setAddons, setPermission),
    oncePerWish((wish) => {
      const { id, addons, permission }: GroupAddonsEntry = wish.payload;
      const refusal = showInfo('', strings.addons.errorMessage);
      return of(wish).pipe(
        checkConnectionBefore(() =>
          userGroupService.setAddons$(id, addons, permission).pipe(
            map(({ data }) => (data.code === 0 ? storeGroupAddons({ id, addons, permission }) : refusal)),
            catchFailure(refusal),
          ),
        ),
        withAddonsProgress,
      );
    }),
  );

export const settingsEpics = combineEpics(getAddonsEpic, setAddonEpic);
