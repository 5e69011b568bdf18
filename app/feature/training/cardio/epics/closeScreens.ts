import { navigateBack } from '@/common/navigation/actions';
import type { Services } from '@/core/store/state';

const names = ['Cardio', 'CardioInputsData', 'CardioTimerTracker'];

/** Closes what is in front of an activity that is gone, and leaves whatever led there. */
export const closeScreens = (
  id: number | string,
  { NavigationService: { selectors } }: Pick<Services, 'NavigationService'>,
) => {
  const routes = selectors.getSnapshot()?.routes ?? [];
  const isOfItem = ({ name, params }: { name: string; params?: { id?: string } }) =>
    names.includes(name) && params?.id === String(id);
  const below = routes.findLastIndex((route) => !isOfItem(route));
  return routes.slice(below + 1).map(() => navigateBack());
};
