import { noteImages } from '@/feature/people/trainerNotes/images';
import { type NoteType, noteType } from '@/feature/people/trainerNotes/types';

export const getNoteIcon = (type?: NoteType, isPinned = false) => {
  if (type === noteType.workout) return isPinned ? noteImages.pinnedWorkout : noteImages.workout;
  return isPinned ? noteImages.pinned : noteImages.general;
};
