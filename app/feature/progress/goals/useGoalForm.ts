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
  /** As it stands in the store. */
  goal: Goal & { id: number | null };
  /** Puts it there again. */
  update: (goal: Goal) => Action;
  /** The goal says something else than when the editor was opened. */
  isChanged: boolean;
  onLeave: () => void;
  /** Empty what the editor has worked on. */
  leftovers: readonly Action[];
};

/**
 * What the editors of goals have in common, and their ways out. The goal that is edited lies in the store, since screens over
 * the editor change it, too. After a kill both are there again, and so is a goal that was refused after its user had left.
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
  /** Sent as it was, a weight goal would begin anew, and the way behind the client be gone. */
  const save = (action: Action) => (goal.id !== null && !isChanged ? leave() : press(() => dispatch(action)));
  return { isSaving, save, leave };
};
