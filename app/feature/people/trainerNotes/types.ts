import type { TransitionType } from '@/common/navigation/types';
import type { OpenMode } from '@/feature/people/clients/types/session';

/** How the server sorts notes. A pinned note is also a general one or that of a workout. */
export const noteType = { pinned: 'pinned', general: 'general', workout: 'workout' } as const;
export type NoteType = (typeof noteType)[keyof typeof noteType];

/** What a note can be attached to. */
export const attachDataType = { dailyWorkout: 'dailyWorkout', dailyCardio: 'dailyCardio' } as const;
export type AttachData = {
  type?: (typeof attachDataType)[keyof typeof attachDataType];
  title?: string;
  /** The day that the item is scheduled for. */
  date?: string;
};

/** What staff have written down about a client, who doesn't see it. */
export type TrainerNote = {
  id: number;
  content: string;
  type?: NoteType;
  /** The note is pinned. The server's name for it is older than the pin. */
  injury?: boolean;
  /** The scheduled workout that a workout's note belongs to. */
  attachTo?: number | null;
  attachData?: AttachData;
  createdBy?: { firstName?: string; lastName?: string };
  /** UTC. */
  date?: string;
};

/** Part of a client's notes, the newest first, and how many the server has. */
export type NoteList = { notes: TrainerNote[]; total: number };

/** What is written, and whether it is pinned. */
export type NoteText = { content: string; injury: boolean };
/** A note on its way to the server: a new one has no id, a general one belongs to nothing. */
export type NoteToSave = NoteText & {
  noteID: number | null;
  userID: number;
  attachTo: number | null;
  /** The note as its writer found it. Only what differs from this is changed on the server. */
  seen?: NoteText;
  /** What was sent of a new note before. The server may have it, although no answer has come. */
  before?: { content: string; known: number[] };
};
/**
 * `isSending` is gone once the server has refused the note, or the app was killed meanwhile. `known` are the notes with the
 * same text that were there before.
 */
export type UnsavedNote = NoteToSave & { isSending?: boolean; known?: number[] };

/** What staff have noted about their clients. Lists are by client id. */
export type NotesState = {
  /** All of a client's notes. */
  byId: Record<number, NoteList>;
  /** Whose notes were loaded last, the newest first. */
  recent: number[];
  /** Those that match the search term and the filter. */
  searchListById: Record<number, NoteList>;
  /** By workout id: its note, or null when it has none. */
  workoutNote: Record<number, TrainerNote | null>;
  /** Only the first value counts. It stays until another client's notes are opened. */
  filter: string[];
  /** The term whose results are in `searchListById`, and not always what stands in the search field. */
  searchTerm: string;
  isLoading: boolean;
  isSingleNoteLoading: boolean;
  /** The last load that failed. Without an error code there was no response. */
  failure?: { userID: number; errorCode?: number };
  /** Texts that the server hasn't taken yet. Those it has refused are open in the editor, or will be. */
  unsaved: UnsavedNote[];
};

declare module '@/core/store/state' {
  interface RootState {
    notes: NotesState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** With a workout's id, its own note comes first. */
    TrainerNotes: {
      id: number;
      attachTo?: number;
      title?: string;
      mode?: OpenMode;
      transition?: { type?: TransitionType };
    };
    TrainerNoteFilter: { id: number; attachTo?: number; title?: string };
  }
}
