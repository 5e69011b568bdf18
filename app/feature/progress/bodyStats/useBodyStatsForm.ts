import { toTexts } from '@/feature/progress/bodyStats/measures';
import type { BodyStatEntry, CaliperTexts, MeasureTexts } from '@/feature/progress/bodyStats/types';
import { type FormEdit, useEditor } from '@/ui/form/useEditor';

type View = {
  /** What has been typed into the caliper's page. Without it the page is closed. */
  caliperDialog?: CaliperTexts;
  /** The field with the focus. */
  bodyPart?: keyof MeasureTexts;
  showRightSide: boolean;
};
const view: View = { showRightSide: false };

type Form = { id: string; entry?: BodyStatEntry; onSave: (edit: FormEdit<MeasureTexts>) => void };

/** What a user is entering for a day. */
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
