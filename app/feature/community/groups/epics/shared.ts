import { map } from 'rxjs';
import { closeScreen, popToTop } from '@/common/navigation/actions';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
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

const isAbout =
  (id: number) =>
  ({ params }: { params?: object }) => {
    const { groupID, groupId } = (params as Params) ?? {};
    return groupID === id || groupId === id;
  };
/** Leads out of a group after the server's answer. Whoever has gone on to something else meanwhile stays there. */
export const leadOut = (services: Services, id: number): Action[] => {
  const routes = routesOf(services);
  const shown = routes.filter(isAbout(id));
  return shown.includes(routes[routes.length - 1]) ? [popToTop()] : shown.map(({ key }) => closeScreen(key));
};
/** The name of the screen from which the group was opened. */
export const screenBelowGroup = (services: Services, id: number) => {
  const routes = routesOf(services);
  return routes[routes.findIndex(isAbout(id)) - 1]?.name;
};
