import { closeScreen, navigateBack } from '@/common/navigation/actions';
import type { RouteName } from '@/common/navigation/routeNames';
import type { Action } from '@/core/store/action';
import type { Services } from '@/core/store/state';

/**
 * Closes an item's screen after the server's answer, and nothing that the user has opened over it meanwhile. What was new has
 * no id.
 */
export const closeScreenOf = (
  id: number | string | undefined,
  names: RouteName[],
  { NavigationService: { selectors } }: Pick<Services, 'NavigationService'>,
): Action[] => {
  const isNamed = (name: string | undefined) => names.includes(name as RouteName);
  const isMeant = (params: any) => String(params?.id) === String(id);
  if (isNamed(selectors.currentScreenName()) && isMeant(selectors.currentScreenParams())) return [navigateBack()];
  const covered = selectors.getSnapshot()?.routes.find(({ name, params }) => isNamed(name) && isMeant(params));
  return covered ? [closeScreen(covered.key)] : [];
};
