import type { TransitionType } from '@/common/navigation/types';
import type { OpenMode } from '@/feature/people/clients/types/session';

/** The server's types of notes. A pinned note is also either a general note or the note of a workout. */
export const noteType = { pinned: 'pinned', general: 'general', workout: 'workout' } as const;
export type NoteType = (typeof noteType)[keyof typeof noteType];

/** The items to which a note can be attached. */
export const attachDataType = { dailyWorkout: 'dailyWorkout', dailyCardio: 'dailyCardio' } as const;
export type AttachData = {
  type?: (typeof attachDataType)[keyof typeof attachDataType];
  title?: string;
  /** The day that the item is scheduled for. */
  date?: string;
};

/** What staff write about a client. The client can't see it. */
export type TrainerNote = {
  id: number;
  content: string;
  type?: NoteType;
  /** True if the note is pinned. The server still uses an old name for this field. */
  injury?: boolean;
  /** The scheduled workout that a workout's note belongs to. */
  attachTo?: number | null;
  attachData?: AttachData;
  createdBy?: { firstName?: string; lastName?: string };
  /** The time in UTC. */
  date?: string;
};

/** A note on screen. A note that was just added has no id until it has been loaded, and can't be changed before that. */
export type ShownNote = Omit<TrainerNote, 'id'> & { id?: number };

/** Part of a client's notes, newest first, and the number of all notes on the server. */
export type NoteList = { notes: ShownNote[]; total: number };

/** The text of a note, and whether it is pinned. */
export type NoteText = { content: string; injury: boolean };
/** A note to save. A new one has no `noteID`, a general one no `attachTo`. */
export type NoteToSave = NoteText & {
  noteID: number | null;
  userID: number;
  attachTo: number | null;
  /** The note before the user's edit. Only the differences are changed on the server. */
  seen?: NoteText;
  /**
   * Set if a new note was sent before and there was no response. Contains the text that was sent, because the server
   * may have the note with this text.
   */
  before?: { content: string; known: number[] };
};
/**
 * A note that the server hasn't accepted yet. `isSending` is false if the server has refused it, or if the app was killed.
 * `known` contains the ids of the notes that already had the same text.
 */
export type UnsavedNote = NoteToSave & { isSending?: boolean; known?: number[] };

/** The notes of staff about their clients. Lists are stored by the client's id. */
export type NotesState = {
  /** All notes of a client. */
  byId: Record<number, NoteList>;
  /** The clients whose notes were loaded last, the newest first. */
  recent: number[];
  /** The notes that match the search term and the filter. */
  searchListById: Record<number, NoteList>;
  /** The note of each workout, by the workout's id. `null` if it has none. */
  workoutNote: Record<number, ShownNote | null>;
  /** The selected filter. Only the first value is used. It stays until another client's notes are opened. */
  filter: string[];
  /** The search term of the results in `searchListById`. The search field may already have another text. */
  searchTerm: string;
  /** True while a client's notes are loading or one of them is being deleted, by client id. */
  isLoading: Record<number, boolean>;
  /** True while older notes of a client are loading, by client id. */
  isAppending: Record<number, boolean>;
  /** True while the note about a workout is loading, by the workout's id. */
  isSingleNoteLoading: Record<number, boolean>;
  /** The last load that failed. Without an error code there was no response. */
  failure?: { userID: number; errorCode?: number };
  /** Texts that the server hasn't accepted yet. Refused texts open in the editor again. */
  unsaved: UnsavedNote[];
};

declare module '@/core/store/state' {
  interface RootState {
    notes: NotesState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** The screen with a client's notes. If it gets the id of a workout, the note of this workout is shown first. */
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
