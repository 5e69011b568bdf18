import { closeScreen, navigateBack } from '@/common/navigation/actions';
import type { RouteName } from '@/common/navigation/routeNames';
import type { Action } from '@/core/store/action';
import type { Services } from '@/core/store/state';

type Needed = Pick<Services, 'NavigationService'>;

const remember = ({ NavigationService: { selectors } }: Needed, names: RouteName[]) => {
  const key = selectors.currentScreenKey();
  return names.length && !names.includes(selectors.currentScreenName() as RouteName) ? undefined : key;
};

/**
 * Remembers the screen in front, and tells later whether it still is. A form that has been opened anew meanwhile is another
 * one: it may be for the next client. When names are given, only those screens are meant.
 */
export const rememberScreen = (services: Needed, ...names: RouteName[]) => {
  const key = remember(services, names);
  return () => key !== undefined && services.NavigationService.selectors.currentScreenKey() === key;
};

/**
 * For the end of a request that closes the screen in front. The user may have gone on to another one before the answer came:
 * that stays, and the one below it goes, since it would look as if nothing had been saved.
 */
export const leaveScreen = (services: Needed, ...names: RouteName[]) => {
  const key = remember(services, names);
  return (): Action[] => {
    const { selectors } = services.NavigationService;
    if (key === undefined) return [];
    if (selectors.currentScreenKey() === key) return [navigateBack()];
    return selectors.getSnapshot()?.routes.some((route) => route.key === key) ? [closeScreen(key)] : [];
  };
};
