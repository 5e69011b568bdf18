import { navigateBack } from '@/common/navigation/actions';
import type { RouteName } from '@/common/navigation/routeNames';
import { finishSpecificWorkflow } from '@/common/workflow/actions';
import type { Services } from '@/core/store/state';

type Needed = Pick<Services, 'NavigationService'>;

/**
 * Remembers the screen in front, and tells later whether it still is. A form that has been opened anew meanwhile is another
 * one: it may be for the next client. When names are given, only those screens are meant.
 */
export const rememberScreen = ({ NavigationService: { selectors } }: Needed, ...names: RouteName[]) => {
  const key = selectors.currentScreenKey();
  const isMeant = !names.length || names.includes(selectors.currentScreenName() as RouteName);
  return () => isMeant && selectors.currentScreenKey() === key;
};

/**
 * For the end of a request that closes the screen in front: the user may have left it before the answer came, and must
 * not lose another one for it.
 */
export const leaveScreen = (services: Needed, ...names: RouteName[]) => {
  const isInFront = rememberScreen(services, ...names);
  return () => (isInFront() ? [navigateBack()] : []);
};

/** The same for an editor whose entries outlive it while they are being saved: once they are saved, nothing of them is kept. */
export const leaveForm = (services: Needed, workflow: string, ...names: RouteName[]) => {
  const isInFront = rememberScreen(services, ...names);
  return () => [isInFront() ? navigateBack() : finishSpecificWorkflow(workflow)];
};
