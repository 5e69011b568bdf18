import { filter, map, mergeMap, of, switchMap, takeUntil } from 'rxjs';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { addSubjectOnceLeft } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, checkConnectionBefore } from '@/core/requests/helpers';
import { inPlaceOf } from '@/core/requests/inPlace';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  addonsProgress,
  getAddons,
  setAddons,
  setPermission,
  storeGroupAddons,
} from '@/feature/community/groups/actions';
import { whileSaving } from '@/feature/community/groups/epics/shared';
import { toPermission } from '@/feature/community/groups/permission';
import { getGroupById } from '@/feature/community/groups/selectors';
import type { GroupAddonsEntry } from '@/feature/community/groups/types';

const { error, errorRetrieve } = strings.dialogs;

const getAddonsEpic: Epic = (actions, { getState }, { userGroupService }) =>
  actions.pipe(
    ofType(getAddons),
    switchMap((asked) => {
      const { id } = asked.payload;
      const held = getState().userGroups.groupAddons[id];
      return userGroupService.getAddons$(id).pipe(
        map((body) => storeGroupAddons({ ...body, id })),
        // If a change is saved meanwhile, this response may be older and would undo it on screen.
        takeUntil(
          actions.pipe(
            ofType(storeGroupAddons),
            filter(({ payload }) => payload.id === id),
          ),
        ),
        inPlaceOf(asked, held, {
          progress: addonsProgress,
          // If no settings are stored, the screen shows the error itself. So a message is only needed if there are stored
          // settings.
          fail: () => (held ? [showInfo(error, errorRetrieve)] : []),
        }),
      );
    }),
  );

/**
 * Saves one changed setting of a group. Also passes on the settings before the change, so that changes by other leaders aren't
 * overwritten.
 */
const setAddonEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(setAddons, setPermission),
    mergeMap((asked) => {
      const { id, addons, permission }: GroupAddonsEntry = asked.payload;
      const { addons: known = {}, permission: allowed = toPermission() } = getState().userGroups.groupAddons[id] ?? {};
      const seen = { addons: known, permission: allowed };
      const edited = { addons: addons ?? known, permission: permission ?? allowed };
      return of(asked).pipe(
        checkConnectionBefore(() =>
          services.userGroupService.setAddons$(id, { seen, edited }).pipe(
            map((saved) => storeGroupAddons({ id, ...saved })),
            addSubjectOnceLeft(getGroupById(id)(getState())?.name, services),
            catchFailure(showInfo('', strings.addons.errorMessage)),
          ),
        ),
        whileSaving(id),
      );
    }),
  );

const { GroupSettings, MessengerSidePanelTrainer } = RouteNames;

export const settingsEpics = combineEpics(
  getAddonsEpic,
  setAddonEpic,
  reloadEpic([GroupSettings, MessengerSidePanelTrainer], (_params, { userGroups: { addonsGroupID } }) =>
    addonsGroupID === undefined ? [] : getAddons(addonsGroupID),
  ),
);
