import { navigateBack } from '@/common/navigation/actions';
import type { Services } from '@/core/store/state';

type Navigation = Pick<Services, 'NavigationService'>;
type Route = { name: string; params?: { id?: string } };

/** On which it is done, or its results are written down. */
const formNames = ['CardioInputsData', 'CardioTimerTracker'];
const isOf =
  (id: number | string, names: string[]) =>
  ({ name, params }: Route) =>
    names.includes(name) && params?.id === String(id);

/** Is somebody doing the activity, or writing down what it has brought? */
export const isUnderWay = (id: number | string, { NavigationService: { selectors } }: Navigation) =>
  selectors.getSnapshot()?.routes.some(isOf(id, formNames)) ?? false;

/** Closes what is in front of an activity that is gone, and leaves whatever led there. */
export const closeScreens = (id: number | string, { NavigationService: { selectors } }: Navigation) => {
  const routes = selectors.getSnapshot()?.routes ?? [];
  const isOfItem = isOf(id, ['Cardio', ...formNames]);
  const below = routes.findLastIndex((route) => !isOfItem(route));
  return routes.slice(below + 1).map(() => navigateBack());
};
