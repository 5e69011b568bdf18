import { useState } from 'react';
import type { Exercise, RecordType } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { ExerciseFilter } from '@/feature/training/exerciseLibrary/components/ExerciseFilter';
import { buildRecordTypesList } from '@/feature/training/exerciseLibrary/tags';
import { alertPrompt } from '@/ui/dialogs/alertPrompt';
import { NoteEditor } from '@/ui/inputs/note/NoteEditor';

type Texts = Partial<Pick<Exercise, 'name' | 'description'>>;
type Options = {
  name: string;
  description: string;
  /** The one that is marked in its list. */
  recordType: RecordType;
  /** Where a text isn't taken, `reopen` brings it back to be changed. */
  onChange: (texts: Texts, reopen: () => void) => void;
  onPickType: (recordType: RecordType) => void;
  onCloseTypes?: () => void;
};

const { cancelDialog, nameDialogTitle, options: texts, submitDialog } = strings.manageExercise;

/** The editors of an exercise's name, record type and instructions. The screen draws `overlay` last, over everything. */
export const useOptionEditors = ({ name, description, recordType, onChange, onPickType, onCloseTypes }: Options) => {
  const [open, setOpen] = useState<'type' | 'instructions'>();
  const [instructions, setInstructions] = useState(description);
  const close = () => setOpen(undefined);
  const editInstructions = (text: string) => {
    setInstructions(text);
    setOpen('instructions');
  };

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
          onPress: (text) => onChange({ name: text.trim() }, () => editName(text)),
        },
      ],
      { defaultValue: typed },
    );

  const types = buildRecordTypesList(recordType);
  return {
    onPressName: () => editName(name),
    onPressRecordType: () => setOpen('type'),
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
            placeholder={texts.instructions.placeholder}
            saveNote={(text) => {
              close();
              onChange({ description: text }, () => editInstructions(text));
            }}
            title={texts.instructions.editorTitle}
            value={instructions}
          />
        )}
      </>
    ),
    isOpen: open !== undefined,
  };
};
