import { Keyboard } from 'react-native';
import type { RouteName } from '@/common/navigation/routeNames';
import { useWorkflowRoute } from '@/common/workflow/useWorkflowRoute';
import type { Action } from '@/core/store/action';
import { useForgetOnLeave } from '@/feature/progress/goals/useForgetOnLeave';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { useWayOut } from '@/ui/form/useWayOut';

type Form = {
  route: RouteName;
  isSaving: boolean;
  /** The goal says something else than when the editor was opened. */
  isChanged: boolean;
  onLeave: () => void;
  /** Empty what the editor has worked on. */
  leftovers: readonly Action[];
};

/**
 * What the editors of goals have in common, and their way out. The goal that is edited lies in the store, since screens over
 * the editor change it, too. After a kill both are there again.
 */
export const useGoalForm = ({ route, isSaving, isChanged, onLeave, leftovers }: Form) => {
  useWorkflowRoute(route);
  useForgetOnLeave(route, leftovers);
  const leaveForm = useUnsaved(() => isChanged && !isSaving);
  const leave = () => {
    Keyboard.dismiss();
    leaveForm(onLeave);
  };
  useWayOut(leave, isChanged);
  return leave;
};
