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

/** Returns true if the user has unfinished work that mustn't be interrupted, and shows a message that says so. */
export const isHeldUp = (store: StoreHandle) => {
  const isInProgress = checkProgressRoute(store.getState());
  if (isInProgress) showProgressAlert();
  return isInProgress;
};

/** Emits once when all screens in front of the main screen may be closed. Asks about unsaved changes first. */
export const leaveAll$ = (store: StoreHandle) => defer(() => (isHeldUp(store) ? EMPTY : leaveForms$(isOverMain)));

/** Asks a trainer to leave the client's account, then dispatches the actions in the trainer's own account. */
export const leaveSessionFor = (actions: Action[], { getState, dispatch }: StoreHandle, { User }: Services) => {
  const leave = () => {
    const state = getState();
    // The user may have signed out while the dialogs were open.
    if (!User.isTrainer(state)) return;
    const back = User.isSwitchIntoSession(state)
      ? [saveSessionUser(undefined, undefined, state.session.cachedUserId), resetTo(RouteNames.TrainerMain)]
      : [];
    for (const action of [...back, ...actions]) dispatch(action);
  };
  showClientSessionAlert(() => leaveForms$().subscribe(leave));
};
