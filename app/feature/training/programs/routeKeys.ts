import type { EditPlanMode } from '@/common/programs/types';

/** Returns a key that gives each phase its own editor screen. */
export const phaseEditorKey = (planMode: EditPlanMode, id?: number) => `${planMode}_${id ?? 'new'}_phaseEditor`;
