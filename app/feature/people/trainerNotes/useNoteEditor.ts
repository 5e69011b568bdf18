import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import { finishSpecificWorkflow, updateWorkflowState } from '@/common/workflow/actions';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import { useWorkflowRoute } from '@/common/workflow/useWorkflowRoute';
import { whenClosed } from '@/common/workflow/whenClosed';
import { useAppSelector } from '@/core/store/select';
import { forgetUnsavedNote, saveTrainerNote } from '@/feature/people/trainerNotes/actions';
import { getReturnedNote } from '@/feature/people/trainerNotes/selectors';
import type { NoteToSave, UnsavedNote } from '@/feature/people/trainerNotes/types';

/** The note in the editor. `returned` is set if the server rejected the text before. */
type EditedNote = NoteToSave & { returned?: UnsavedNote };

/**
 * The note that is open in the editor. The text is restored after a kill of the app. A text that the server rejected opens
 * again.
 */
export const useNoteEditor = (userID: number) => {
  const dispatch = useDispatch();
  const key = `trainerNote_${userID}`;
  const opened: EditedNote | undefined = useAppSelector((state) => workflowStateSelectors.state(state, key));
  const setOpened = (note?: EditedNote) =>
    dispatch(note ? updateWorkflowState(note, key) : finishSpecificWorkflow(key));
  // After a restart, the app reopens this screen only if a note was being edited.
  useWorkflowRoute(opened && `trainerNote_route_${userID}`);
  useEffect(() => whenClosed(() => void dispatch(finishSpecificWorkflow(key))), [dispatch, key]);
  const returned = useAppSelector((state) => getReturnedNote(state, userID));
  const edited: EditedNote | undefined = opened ?? (returned && { ...returned, returned });
  const [saves, setSaves] = useState(0);

  const leave = () => {
    if (edited?.returned) dispatch(forgetUnsavedNote(edited.returned));
    setOpened(undefined);
  };
  return {
    edited,
    /**
     * The React key of the editor. Each save closes the editor and changes the key. If the save fails, the text has
     * to open again, and only an editor with a new key does that.
     */
    key: `${saves} ${edited?.returned?.content}`,
    /** Opens a note in the editor. Without arguments, opens a new general note. */
    open: ({ noteID = null, attachTo = null, content = '', injury = false }: Partial<NoteToSave> = {}) =>
      setOpened({ noteID, userID, attachTo, content, injury, seen: { content, injury } }),
    isChanged: Boolean(edited?.returned) || edited?.content !== edited?.seen?.content,
    write: (content: string) => edited && setOpened({ ...edited, content }),
    toggleFlag: () => edited && setOpened({ ...edited, injury: !edited.injury }),
    close: leave,
    save: (content: string) => {
      if (!edited) return;
      const { noteID, attachTo, injury, seen, returned } = edited;
      const before = returned && { content: returned.content, known: returned.known ?? [] };
      setSaves(saves + 1);
      leave();
      dispatch(saveTrainerNote({ noteID, userID, attachTo, content, injury, seen, before }));
    },
  };
};
