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
/** Closes a group's screens, whatever lies below them or over them. */
export const closeGroup = (services: Services, id: number): Action[] =>
  routesOf(services)
    .filter(isAbout(id))
    .map(({ key }) => closeScreen(key));
/** Leads out of a group after the server's answer. Whoever has gone on to something else meanwhile stays there. */
export const leadOut = (services: Services, id: number): Action[] =>
  routesOf(services).slice(-1).some(isAbout(id)) ? [popToTop()] : closeGroup(services, id);
