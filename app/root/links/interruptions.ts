import { defer, EMPTY } from 'rxjs';
import { resetTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { isOverMain, leaveForms$ } from '@/common/navigation/unsaved';
import type { Action } from '@/core/store/action';
import type { StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { showClientSessionAlert } from '@/root/links/alerts';
import { checkProgressRoute } from '@/root/links/checkProgressRoute';
import { showProgressAlert } from '@/ui/dialogs/alertDialogs';

/** Unfinished work comes first: whoever is called away from it stays, and is told why. */
export const isHeldUp = (store: StoreHandle) => {
  const isInProgress = checkProgressRoute(store.getState());
  if (isInProgress) showProgressAlert();
  return isInProgress;
};

/** Tells once when all that lies over the main screen may be closed. */
export const leaveAll$ = (store: StoreHandle) => defer(() => (isHeldUp(store) ? EMPTY : leaveForms$(isOverMain)));

/** A client's session has to be left for the trainer's own screens. */
export const leaveSessionFor = (actions: Action[], { getState, dispatch }: StoreHandle, { User }: Services) => {
  const leave = () => {
    const state = getState();
    // Nobody knows how long the questions stood there.
    if (!User.isTrainer(state)) return;
    const back = User.isSwitchIntoSession(state)
      ? [saveSessionUser(undefined, undefined, state.session.cachedUserId), resetTo(RouteNames.TrainerMain)]
      : [];
    for (const action of [...back, ...actions]) dispatch(action);
  };
  showClientSessionAlert(() => leaveForms$().subscribe(leave));
};
