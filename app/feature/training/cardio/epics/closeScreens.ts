import { navigateBack } from '@/common/navigation/actions';
import type { Services } from '@/core/store/state';

type Navigation = Pick<Services, 'NavigationService'>;
type Route = { name: string; params?: { id?: string } };

/** The screens that time an activity and enter its results. */
const formNames = ['CardioInputsData', 'CardioTimerTracker'];
const isOf =
  (id: number | string, names: string[]) =>
  ({ name, params }: Route) =>
    names.includes(name) && params?.id === String(id);

/** Tells whether the user is timing the activity or entering its results. */
export const isUnderWay = (id: number | string, { NavigationService: { selectors } }: Navigation) =>
  selectors.getSnapshot()?.routes.some(isOf(id, formNames)) ?? false;

/** Closes the screens of a deleted activity if they are in front. Other screens behind them stay open. */
export const closeScreens = (id: number | string, { NavigationService: { selectors } }: Navigation) => {
  const routes = selectors.getSnapshot()?.routes ?? [];
  const isOfItem = isOf(id, ['Cardio', ...formNames]);
  const below = routes.findLastIndex((route) => !isOfItem(route));
  return routes.slice(below + 1).map(() => navigateBack());
};
