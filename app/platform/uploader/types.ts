import type { Observable } from 'rxjs';

export type Upload = {
  url: string;
  method: 'POST' | 'PUT';
  headers?: Record<string, string>;
  /** The address of the local file. */
  uri: string;
  /** Sends a form of these texts, with the file in the field `fileField`. Without it the file alone is the body. */
  form?: { texts: Record<string, string>; fileField: string };
};

export type UploadProgress = { sent: number; total: number };
/** How the server answered, whatever the status. */
export type UploadAnswer = { status: number; body: string };

export type Uploader = {
  /**
   * Sends a file: its progress, then the answer. It goes on while the app is in the background, as long as the device
   * allows. Unsubscribing stops it.
   */
  upload$: (upload: Upload) => Observable<UploadProgress | UploadAnswer>;
};

/** Keeps the app running while it sends files or is in a call and the user is elsewhere, where the system allows it. */
export type KeptRunning = {
  /** An upload has begun. It tells how far it is, and that it has ended, whatever the reason. */
  begin: () => { report: (progress: UploadProgress) => void; end: () => void };
  /** Whoever is in a call is heard until the function that it gives is called. Needs the permission for the microphone. */
  beginCall: () => () => void;
  /** The system has ended it. */
  expire: () => void;
  /** Ends it at once, for scripts that begin anew and know nothing of it. */
  stop: () => Promise<void>;
};
