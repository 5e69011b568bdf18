import { closeScreen, navigateBack } from '@/common/navigation/actions';
import type { RouteName } from '@/common/navigation/routeNames';
import type { Action } from '@/core/store/action';
import type { Services } from '@/core/store/state';

type Needed = Pick<Services, 'NavigationService'>;

/**
 * Returns the actions that close a screen after the server's response. `isMeant` finds the screen by its params. If the screen is
 * still in front, returns `lead`, which can open another screen instead of going back. Otherwise closes only this screen, and not
 * those that the user has opened in front of it.
 */
export const closeScreenWhere = (
  isMeant: (params: any) => boolean,
  names: RouteName[],
  { NavigationService: { selectors } }: Needed,
  lead: Action[] = [navigateBack()],
): Action[] => {
  const isNamed = (name: string | undefined) => names.includes(name as RouteName);
  if (isNamed(selectors.currentScreenName()) && isMeant(selectors.currentScreenParams())) return lead;
  const covered = selectors.getSnapshot()?.routes.find(({ name, params }) => isNamed(name) && isMeant(params));
  return covered ? [closeScreen(covered.key)] : [];
};

/**
 * Returns the actions that close the screen of the item with this id after the server's response. Pass `undefined` for
 * a new item, which has no id yet.
 */
export const closeScreenOf = (id: number | string | undefined, names: RouteName[], services: Needed) =>
  closeScreenWhere((params) => String(params?.id) === String(id), names, services);
