import { toTexts } from '@/feature/progress/bodyStats/measures';
import type { BodyStatEntry, CaliperTexts, MeasureTexts } from '@/feature/progress/bodyStats/types';
import { type FormEdit, useEditor } from '@/ui/form/useEditor';

type View = {
  /** The texts in the caliper's dialog. `undefined` while the dialog is closed. */
  caliperDialog?: CaliperTexts;
  /** The field that has the focus. */
  bodyPart?: keyof MeasureTexts;
  showRightSide: boolean;
};
const view: View = { showRightSide: false };

type Form = { id: string; entry?: BodyStatEntry; onSave: (edit: FormEdit<MeasureTexts>) => void };

/** State of the form for one day's measures. */
export const useBodyStatsForm = ({ entry, ...form }: Form) => {
  const record = toTexts(entry?.bodyMeasures);
  const { show, view: shown, ...editor } = useEditor({ name: 'bodyStats', record, view, ...form });
  return {
    ...editor,
    ...shown,
    focus: (bodyPart: keyof MeasureTexts) => show({ bodyPart }),
    selectSide: (showRightSide: boolean) => show({ showRightSide }),
    holdCaliper: (caliperDialog?: CaliperTexts) => show({ caliperDialog }),
    saveCaliper: (texts: Partial<MeasureTexts>) => {
      editor.change(texts);
      show({ caliperDialog: undefined });
    },
  };
};
