import type { FmsExerciseDef, FmsExerciseResult, FmsRecord, FmsSide, FmsTest } from '@/feature/progress/fms/types';
import { type FormEdit, useEditor } from '@/ui/form/useEditor';

type Values = Pick<FmsRecord, 'exercises'>;
type View = {
  /** The score that the user is choosing in the dialog. */
  scoring?: { test: FmsExerciseDef; side: FmsSide };
  /** The test whose comment is open. */
  commenting?: FmsTest;
  /** The text of the open comment, as typed so far. */
  note?: string;
  /** The saved text of the open comment, before the user has changed it. */
  noteBefore?: string;
};

type Form = { id: string; record: Values; onSave: (edit: FormEdit<Values>) => void };

/** State of the form for a movement screening. */
export const useFmsForm = (form: Form) => {
  const { values, readSeen, change, view, show, ...editor } = useEditor<Values, View>({
    name: 'fms',
    keys: { exercises: 'type' },
    ...form,
  });
  const { exercises } = values;
  const closeDialogs = () =>
    show({ scoring: undefined, commenting: undefined, note: undefined, noteBefore: undefined });
  const notesIn = (all: FmsExerciseResult[]) => all.find(({ type }) => type === view.commenting)?.notes ?? '';
  const put = (all: FmsExerciseResult[], type: FmsTest, changes: Partial<FmsExerciseResult>) =>
    all.map((result) => (result.type === type ? { ...result, ...changes } : result));
  return {
    ...editor,
    ...view,
    exercises,
    change: (type: FmsTest, changes: Partial<FmsExerciseResult>) => {
      const isKnown = exercises.some((result) => result.type === type);
      const all = isKnown ? exercises : [...exercises, { type }];
      const { noteBefore: notes } = view;
      const seen = notes === undefined ? {} : { exercises: put(readSeen().exercises, type, { notes }) };
      change({ exercises: put(all, type, changes) }, seen);
      closeDialogs();
    },
    pickScore: (test: FmsExerciseDef, side: FmsSide) => show({ scoring: { test, side } }),
    comment: (test: FmsTest) => show({ commenting: test }),
    saved: notesIn(exercises),
    write: (note: string) => show({ note, noteBefore: view.noteBefore ?? notesIn(readSeen().exercises) }),
    closeDialogs,
  };
};
