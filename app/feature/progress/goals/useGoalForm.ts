import { Keyboard } from 'react-native';
import { useDispatch } from 'react-redux';
import type { RouteName } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import { useForgetOnLeave } from '@/common/workflow/useForgetOnLeave';
import { useStoredRecord } from '@/common/workflow/useStoredRecord';
import type { Action } from '@/core/store/action';
import { useAppSelector } from '@/core/store/select';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { useWayOut } from '@/ui/form/useWayOut';

type Form<Goal extends object> = {
  route: RouteName;
  /** The goal in the store, as edited so far. */
  goal: Goal & { id: number | null };
  /** Creates the action that restores the edited goal in the store. */
  update: (goal: Goal) => Action;
  /** True if the goal differs from the one with which the form was opened. */
  isChanged: boolean;
  onLeave: () => void;
  /** Actions that remove the edited goal from the store when the form closes. */
  leftovers: readonly Action[];
};

/**
 * Saves and closes a goal's form. The edited goal is in the store, because screens that the form opens change it, too. The
 * user's entries are restored if the app was killed, or if the server refuses them after the form was closed.
 */
export const useGoalForm = <Goal extends object>({
  route,
  goal,
  update,
  isChanged,
  onLeave,
  leftovers,
}: Form<Goal>) => {
  const dispatch = useDispatch();
  const userID = useAppSelector(User.getClientContext);
  const { entries, isSaving, press } = useStoredRecord(route, String(goal.id ?? `new_${userID}`), goal, (sent) =>
    dispatch(update(sent)),
  );
  useForgetOnLeave(route, leftovers);

  const leaveForm = useUnsaved(() => isChanged, { entries });
  const leave = () => {
    Keyboard.dismiss();
    leaveForm(onLeave);
  };
  useWayOut(leave, isChanged);
  /** Don't send an unchanged goal. Saving a weight goal starts it again, so its progress would be lost. */
  const save = (action: Action) => (goal.id !== null && !isChanged ? leave() : press(() => dispatch(action)));
  return { isSaving, save, leave };
};
