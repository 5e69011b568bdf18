import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { forgetUnsavedNote, saveTrainerNote } from '@/feature/people/trainerNotes/actions';
import { getReturnedNote } from '@/feature/people/trainerNotes/selectors';
import type { NoteToSave, UnsavedNote } from '@/feature/people/trainerNotes/types';

/** A note in the editor. `returned` is the text that the server has refused, when the note comes from there. */
type EditedNote = NoteToSave & { returned?: UnsavedNote };

/** The note that is open in the editor. A text that the server refuses comes back to it, and is never lost. */
export const useNoteEditor = (userID: number) => {
  const dispatch = useDispatch();
  const [opened, setOpened] = useState<EditedNote>();
  const returned = useAppSelector((state) => getReturnedNote(state, userID));
  const edited: EditedNote | undefined = opened ?? (returned && { ...returned, returned });

  const leave = () => {
    if (edited?.returned) dispatch(forgetUnsavedNote(edited.returned));
    setOpened(undefined);
  };
  return {
    edited,
    /** Without a note it begins a new general one. */
    open: ({ noteID = null, attachTo = null, content = '', injury = false }: Partial<NoteToSave> = {}) =>
      setOpened({ noteID, userID, attachTo, content, injury, seen: { content, injury } }),
    toggleFlag: () => edited && setOpened({ ...edited, injury: !edited.injury }),
    close: leave,
    save: (content: string) => {
      if (!edited) return;
      const { noteID, attachTo, injury, seen, returned } = edited;
      const before = returned && { content: returned.content, known: returned.known ?? [] };
      leave();
      dispatch(saveTrainerNote({ noteID, userID, attachTo, content, injury, seen, before }));
    },
  };
};
