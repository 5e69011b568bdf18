import { map } from 'rxjs';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import type { StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { addonsProgress, getAddons, getUserList, userGroupGetList } from '@/feature/community/groups/actions';

export const withAddonsProgress = startWithEndWith(addonsProgress(true), addonsProgress(false));

/** Makes sure that the group is still there, and loads the list with what has changed. */
export const refreshGroup$ = (id: number, { userGroupService }: Services) =>
  userGroupService.get$(id).pipe(
    map(() => userGroupGetList('all')),
    // What was changed before is changed all the same.
    catchFailure(),
  );

/** Loads the group's members anew, unless those of another group have been asked for since. */
export const reloadMembers = ({ getState }: StoreHandle, id: number) =>
  getState().userGroups.userListGroupID === id ? [getUserList(id)] : [];
/** The same for its add-ons. */
export const reloadAddons = ({ getState }: StoreHandle, id: number) =>
  getState().userGroups.addonsGroupID === id ? [getAddons(id)] : [];

type Params = { groupID?: number; groupId?: number } | undefined;
const routesOf = ({ NavigationService }: Services) => NavigationService.selectors.getSnapshot()?.routes ?? [];

/** Where the first of the open screens stands that show this group; -1 when none does. */
const findGroup = (services: Services, id: number) =>
  routesOf(services).findIndex(({ params }) => {
    const { groupID, groupId } = (params as Params) ?? {};
    return groupID === id || groupId === id;
  });
export const isGroupOpen = (services: Services, id: number) => findGroup(services, id) >= 0;
/** The name of the screen from which the group was opened. */
export const screenBelowGroup = (services: Services, id: number) =>
  routesOf(services)[findGroup(services, id) - 1]?.name;
