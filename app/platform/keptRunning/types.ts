import type { UploadProgress } from '@/platform/uploader/types';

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
