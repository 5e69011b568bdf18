import { navigateBack } from '@/common/navigation/actions';
import type { Services } from '@/core/store/state';

/**
 * For the end of a request that closes the screen in front: the user may have left it before the answer came, and must
 * not lose another one for it.
 */
export const leaveScreen = ({ NavigationService: { selectors } }: Services) => {
  const screen = selectors.currentScreenName();
  return () => (selectors.currentScreenName() === screen ? [navigateBack()] : []);
};
