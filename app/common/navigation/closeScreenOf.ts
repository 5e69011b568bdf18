import { closeScreen, navigateBack } from '@/common/navigation/actions';
import type { RouteName } from '@/common/navigation/routeNames';
import type { Action } from '@/core/store/action';
import type { Services } from '@/core/store/state';

type Needed = Pick<Services, 'NavigationService'>;

/**
 * Closes a screen after the server's answer, known by what it was opened with, and nothing that the user has opened over it
 * meanwhile. Whoever is still there can be led elsewhere than back.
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

/** The same for an item's screen. What was new has no id. */
export const closeScreenOf = (id: number | string | undefined, names: RouteName[], services: Needed) =>
  closeScreenWhere((params) => String(params?.id) === String(id), names, services);
