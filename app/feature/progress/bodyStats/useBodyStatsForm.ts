import { useWorkflow } from '@/common/workflow/useWorkflow';
import { toTexts } from '@/feature/progress/bodyStats/measures';
import type { BodyStatEntry, CaliperTexts, MeasureTexts } from '@/feature/progress/bodyStats/types';

type Held = {
  /** What has been changed. The rest follows the entry, which may still be on its way. */
  bodyMeasures: Partial<MeasureTexts>;
  /** What has been typed into the caliper's page. Without it the page is closed. */
  caliperDialog?: CaliperTexts;
  /** The field with the focus. */
  bodyPart?: keyof MeasureTexts;
  showRightSide: boolean;
};
const nothing: Held = { bodyMeasures: {}, showRightSide: false };

/** What a user is entering for a day. */
export const useBodyStatsForm = (id: string, entry?: BodyStatEntry) => {
  const [{ bodyMeasures, ...rest }, hold] = useWorkflow('bodyStats', id, nothing);
  return {
    ...rest,
    texts: { ...toTexts(entry?.bodyMeasures), ...bodyMeasures },
    isDirty: Object.keys(bodyMeasures).length > 0,
    focus: (bodyPart: keyof MeasureTexts) => hold({ bodyPart }),
    selectSide: (showRightSide: boolean) => hold({ showRightSide }),
    change: (texts: Partial<MeasureTexts>) => hold({ bodyMeasures: { ...bodyMeasures, ...texts } }),
    holdCaliper: (caliperDialog?: CaliperTexts) => hold({ caliperDialog }),
    saveCaliper: (texts: Partial<MeasureTexts>) =>
      hold({ bodyMeasures: { ...bodyMeasures, ...texts }, caliperDialog: undefined }),
  };
};
