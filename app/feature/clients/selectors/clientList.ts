import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { type ClientFilter, type ClientListState, FILTERCLIENTTYPE } from '@/feature/clients/types/clientList';

type State = RootState & { clientList?: ClientListState };

const NO_FILTER: ClientFilter = Object.freeze({});
export const appliedFilter = (state: State) => state.clientList?.appliedFilter ?? NO_FILTER;
export const getShowClientTypeMenu = (state: State) => state.clientList?.showClientTypeMenu ?? false;

/** How many filters narrow the list. */
export const getFilterBadgeCount = ({ view, ...filters }: ClientFilter) =>
  Object.values(filters).filter(Boolean).length;

const { ACTIVECLIENT, ACTIVE_DIGITAL_COACHING } = FILTERCLIENTTYPE;
/**
 * Does the filter ask for the trainer's whole active list, which the app has without the server? Who sees other
 * trainers' clients too has chosen their own then.
 */
export const onActiveClientList = (state: State) => {
  const { view, trainer, ...others } = appliedFilter(state);
  if (Object.values(others).some(Boolean)) return false;
  if (!User.hasPrivilegeSharedTrainer(state, true)) return view === ACTIVECLIENT && !trainer;
  return (view === ACTIVECLIENT || view === ACTIVE_DIGITAL_COACHING) && trainer === User.id(state, true);
};

declare module '@/core/store/state' {
  interface Services {
    ClientFilter: typeof import('@/feature/clients/selectors/clientList');
  }
}
