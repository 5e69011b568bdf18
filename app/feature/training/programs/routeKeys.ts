import type { EditPlanMode } from '@/common/programs/types';

/** Each phase has an editor of its own. */
export const phaseEditorKey = (planMode: EditPlanMode, id?: number) => `${planMode}_${id ?? 'new'}_phaseEditor`;
