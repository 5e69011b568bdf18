import { navigateBack } from '@/common/navigation/actions';
import type { RouteName } from '@/common/navigation/routeNames';
import type { Services } from '@/core/store/state';

/**
 * Closes an item's screen after the server's answer, unless the user has gone on to another one meanwhile. What was new has
 * no id.
 */
export const closeScreenOf = (
  id: number | string | undefined,
  names: RouteName[],
  { NavigationService: { selectors } }: Pick<Services, 'NavigationService'>,
) => {
  const isInFront =
    names.includes(selectors.currentScreenName() as RouteName) &&
    String(selectors.currentScreenParams()?.id) === String(id);
  return isInFront ? [navigateBack()] : [];
};
