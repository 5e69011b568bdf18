import { useWorkflow } from '@/common/workflow/useWorkflow';
import type { Exercise, RecordType } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { ExerciseFilter } from '@/feature/training/exerciseLibrary/components/ExerciseFilter';
import { buildRecordTypesList } from '@/feature/training/exerciseLibrary/tags';
import { alertPrompt } from '@/ui/dialogs/alertPrompt';
import { NoteEditor } from '@/ui/inputs/note/NoteEditor';

type Texts = Partial<Pick<Exercise, 'name' | 'description'>>;
type Options = {
  /** Missing for a new exercise. */
  id?: number;
  name: string;
  description: string;
  /** The record type that is selected in the open list. */
  recordType: RecordType;
  /** For instructions, `seen` is the text before the edit. */
  onChange: (texts: Texts, seen?: string) => void;
  onPickType: (recordType: RecordType) => void;
  onCloseTypes?: () => void;
};

const { cancelDialog, nameDialogTitle, options: texts, submitDialog } = strings.manageExercise;

/**
 * `open` is the open editor. `instructions` is the text that the user has typed, and `seen` is the text before the
 * edit.
 */
type Held = { open?: 'type' | 'instructions' | null; instructions?: string; seen?: string };
const nothing: Held = {};

/**
 * The editors for an exercise's name, record type and instructions. The screen has to render `overlay` last, above everything
 * else.
 */
export const useOptionEditors = ({
  id,
  name,
  description,
  recordType,
  onChange,
  onPickType,
  onCloseTypes,
}: Options) => {
  const [{ open, instructions = description, seen }, hold] = useWorkflow(
    'exerciseOptions',
    String(id ?? 'new'),
    nothing,
  );
  const close = () => hold({ open: null });
  const editInstructions = (text: string) => hold({ open: 'instructions', instructions: text, seen: description });

  const editName = (typed: string) =>
    alertPrompt.prompt(
      nameDialogTitle,
      null,
      [
        { text: cancelDialog },
        {
          text: submitDialog,
          style: 'cancel',
          disableAble: true,
          onPress: (text) => onChange({ name: text.trim() }),
        },
      ],
      { defaultValue: typed },
    );

  const types = buildRecordTypesList(recordType);
  return {
    onPressName: () => editName(name),
    onPressRecordType: () => hold({ open: 'type' }),
    onPressInstructions: () => editInstructions(description),
    overlay: (
      <>
        {open === 'type' && (
          <ExerciseFilter
            onBack={() => {
              close();
              onCloseTypes?.();
            }}
            onPress={({ value }) => onPickType(value as RecordType)}
            options={types.data}
            title={types.title}
          />
        )}
        {open === 'instructions' && (
          <NoteEditor
            animate
            closeNoteEditor={close}
            isUnsaved={instructions !== description}
            onChangeText={(text) => hold({ instructions: text })}
            placeholder={texts.instructions.placeholder}
            saveNote={(text) => {
              close();
              onChange({ description: text }, seen);
            }}
            title={texts.instructions.editorTitle}
            value={instructions}
          />
        )}
      </>
    ),
    isOpen: Boolean(open),
    /** Opens an editor again with a change that couldn't be saved. */
    reopen: (texts: Texts) => {
      if (texts.name !== undefined) editName(texts.name);
      if (texts.description !== undefined) editInstructions(texts.description);
    },
  };
};
