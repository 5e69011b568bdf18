import { resetTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { Action } from '@/core/store/action';
import type { StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { showClientSessionAlert, showProgressAlert } from '@/root/links/alerts';
import { checkProgressRoute } from '@/root/links/checkProgressRoute';

/** Unfinished work comes first: whoever is called away from it stays, and is told why. */
export const isHeldUp = (store: StoreHandle) => {
  const isInProgress = checkProgressRoute(store.getState());
  if (isInProgress) showProgressAlert();
  return isInProgress;
};

/** A client's session has to be left for the trainer's own screens. */
export const leaveSessionFor = (actions: Action[], { getState, dispatch }: StoreHandle, { User }: Services) =>
  showClientSessionAlert(() => {
    const state = getState();
    // Nobody knows how long the question stood there.
    if (!User.isTrainer(state)) return;
    const leave = User.isSwitchIntoSession(state)
      ? [saveSessionUser(undefined, undefined, state.session.cachedUserId), resetTo(RouteNames.TrainerMain)]
      : [];
    for (const action of [...leave, ...actions]) dispatch(action);
  });
