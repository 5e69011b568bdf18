/*
 * Provides the handlers that open the editors of an exercise's name, record type and instructions.
 * The name has a prompt of its own, while the other two are drawn in `overlay`, as the `open`
 * state tells. Edited values aren't kept here: they go to the caller through callbacks, and the
 * editors show what the props hold.
 */
import { useState } from 'react';
import type { Exercise, RecordType } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { ExerciseFilter } from '@/feature/manageExercise/components/ExerciseFilter';
import { buildRecordTypesList } from '@/feature/manageExercise/tags';
import { alertPrompt } from '@/ui/dialogs/alertPrompt';
import { NoteEditor } from '@/ui/noteEditor/NoteEditor';

/**
 * Holds only the text that was edited, so the caller must merge it and keep the other one.
 */
type Texts = Partial<Pick<Exercise, 'name' | 'description'>>;
type Options = {
  name: string;
  description: string;
  /** The one that is marked in its list. */
  recordType: RecordType;
  onChange: (texts: Texts) => void;
  onPickType: (recordType: RecordType) => void;
  onCloseTypes?: () => void;
};

const { cancelDialog, nameDialogTitle, options: texts, submitDialog } = strings.manageExercise;

/** The editors of an exercise's name, record type and instructions. The screen draws `overlay` last, over everything. */
export const useOptionEditors = ({ name, description, recordType, onChange, onPickType, onCloseTypes }: Options) => {
  // One value serves both overlays, so they can't be open together. The name prompt doesn't set
  // it, so `isOpen` stays false during that prompt.
  const [open, setOpen] = useState<'type' | 'instructions'>();
  const close = () => setOpen(undefined);

  // Cancelling has no handler and so changes nothing. The submitted text is passed on as it was
  // typed.
  const editName = () =>
    alertPrompt.prompt(
      nameDialogTitle,
      null,
      [
        { text: cancelDialog },
        { text: submitDialog, style: 'cancel', disableAble: true, onPress: (text) => onChange({ name: text }) },
      ],
      { defaultValue: name },
    );

  // Built anew on each render, so the mark follows the `recordType` prop after a pick.
  const types = buildRecordTypesList(recordType);
  return {
    onPressName: editName,
    onPressRecordType: () => setOpen('type'),
    onPressInstructions: () => setOpen('instructions'),
    overlay: (
      <>
        {open === 'type' && (
          <ExerciseFilter
            onBack={() => {
              // Picking a type leaves the list open. Only going back closes it, and then tells the
              // caller if `onCloseTypes` was given.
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
            placeholder={texts.instructions.placeholder}
            saveNote={(text) => {
              // Saving closes the editor and reports the text, whereas `closeNoteEditor` closes it
              // without reporting anything.
              close();
              onChange({ description: text });
            }}
            title={texts.instructions.editorTitle}
            value={description}
          />
        )}
      </>
    ),
    isOpen: open !== undefined,
  };
};
