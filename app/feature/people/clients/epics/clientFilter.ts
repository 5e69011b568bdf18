import { mergeMap } from 'rxjs';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { inPlace } from '@/core/requests/inPlace';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  applyFilter,
  cancelClientFilter,
  clearFilter,
  copyAppliedFilterToTempFilter,
  fetchFilterToClientList,
  initClientFilter,
  openClientFilter,
  refreshClientFilter,
  resetAppliedSearchAndFilter,
  updateClientType,
  updateFilterByType,
} from '@/feature/people/clients/actions/clientList';
import { getDefaultClientFilterType, getOwnTrainerFilter } from '@/feature/people/clients/selectors/clientList';

const openClientFilterEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openClientFilter),
    mergeMap(() => [copyAppliedFilterToTempFilter(), navigateTo(RouteNames.ClientFilter)]),
  );

const cancelClientFilterEpic: Epic = (actions) =>
  actions.pipe(
    ofType(cancelClientFilter),
    mergeMap(() => [clearFilter(), navigateBack()]),
  );

const refreshClientFilterEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(refreshClientFilter),
    mergeMap(() => [resetAppliedSearchAndFilter(), ...(User.isTrainer(getState()) ? [initClientFilter()] : [])]),
  );

const initClientFilterEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(initClientFilter),
    mergeMap(() => {
      const type = getDefaultClientFilterType(getState());
      const trainer = getOwnTrainerFilter(getState(), type);
      return [
        clearFilter(),
        updateFilterByType('view', type),
        ...(trainer ? [updateFilterByType('trainer', trainer)] : []),
        applyFilter(),
        inPlace(fetchFilterToClientList()),
        updateClientType(type),
      ];
    }),
  );

export const clientFilterEpics = combineEpics(
  openClientFilterEpic,
  cancelClientFilterEpic,
  refreshClientFilterEpic,
  initClientFilterEpic,
);
