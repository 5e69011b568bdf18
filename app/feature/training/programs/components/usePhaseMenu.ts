import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { deletePlan } from '@/common/programs/actions';
import { EditPlanMode, PlanType } from '@/common/programs/types';
import { strings } from '@/core/strings/strings';
import type { RenderedPhase } from '@/feature/training/programs/phaseRendering';
import { phaseEditorKey } from '@/feature/training/programs/routeKeys';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { actionOptions, actionSubOptions } = strings.allPlansStrings;

export const openEditor = (planMode: EditPlanMode, saveAsPlanId?: number) =>
  navigateTo(
    RouteNames.editPlan,
    { planMode, saveAsPlanId, transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } },
    phaseEditorKey(planMode, saveAsPlanId),
  );

/**
 * Returns a function that opens the menu of a phase. A break between phases can only be deleted. The later phases then start
 * earlier.
 */
export const usePhaseMenu = () => {
  const dispatch = useDispatch();
  const showActionSheet = useActionSheet();
  return ({ id, title, type }: RenderedPhase) => {
    const hide = type === PlanType.TimeOff;
    const remove = (moveUp: boolean) => () => dispatch(deletePlan(id, moveUp, null));
    const openDeleteMenu = buildActionSheet(
      [
        { option: actionSubOptions.delete, action: remove(false), destructive: true, hide },
        { option: actionSubOptions.deleteMoveUp, action: remove(true) },
        { option: actionSubOptions.cancel },
      ],
      showActionSheet,
      title,
    );
    buildActionSheet(
      [
        { option: actionOptions.saveAs, action: () => dispatch(openEditor(EditPlanMode.Duplicate, id)), hide },
        { option: actionOptions.edit, action: () => dispatch(openEditor(EditPlanMode.Edit, id)), hide },
        { option: actionOptions.delete, action: openDeleteMenu },
        { option: actionOptions.cancel },
      ],
      showActionSheet,
      title,
    )();
  };
};
