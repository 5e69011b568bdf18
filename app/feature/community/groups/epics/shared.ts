import { map } from 'rxjs';
import { closeScreen, popToTop } from '@/common/navigation/actions';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import type { StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { getAddons, getUserList, groupSaving, userGroupGetList } from '@/feature/community/groups/actions';

/** Shows a loading indicator on the group's screens until the change has ended. */
export const whileSaving = (id: number) => startWithEndWith(groupSaving(id, true), groupSaving(id, false));

/** Checks whether the group still exists. Also reloads the list of groups, to show the group's latest changes. */
export const refreshGroup$ = (id: number, { userGroupService }: Services) =>
  userGroupService.get$(id).pipe(
    map(() => userGroupGetList('all')),
    // Ignores a failure: the change of the group has succeeded, and only this reload has failed.
    catchFailure(),
  );

/** Reloads the group's members, unless the members of another group have been requested since. */
export const reloadMembers = ({ getState }: StoreHandle, id: number) =>
  getState().userGroups.userListGroupID === id ? [getUserList(id)] : [];
/**
 * Reloads the group's add-ons (its program and its automatic posts), unless those of another group have been requested since.
 */
export const reloadAddons = ({ getState }: StoreHandle, id: number) =>
  getState().userGroups.addonsGroupID === id ? [getAddons(id)] : [];

type Params = { groupID?: number; groupId?: number } | undefined;
const routesOf = ({ NavigationService }: Services) => NavigationService.selectors.getSnapshot()?.routes ?? [];

const isAbout =
  (id: number) =>
  ({ params }: { params?: object }) => {
    const { groupID, groupId } = (params as Params) ?? {};
    return groupID === id || groupId === id;
  };
/** Closes all screens of a group, also those behind other screens. */
export const closeGroup = (services: Services, id: number): Action[] =>
  routesOf(services)
    .filter(isAbout(id))
    .map(({ key }) => closeScreen(key));
/**
 * Closes the screens of a group that the user has left or deleted. If they have already opened another screen, that one stays.
 */
export const leadOut = (services: Services, id: number): Action[] =>
  routesOf(services).slice(-1).some(isAbout(id)) ? [popToTop()] : closeGroup(services, id);
