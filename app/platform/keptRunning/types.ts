import type { UploadProgress } from '@/platform/uploader/types';

/** Keeps the app running in the background during uploads and calls, where the system allows it. */
export type KeptRunning = {
  /** Call this when an upload begins. Call `report` with its progress, and `end` when it has ended for any reason. */
  begin: () => { report: (progress: UploadProgress) => void; end: () => void };
  /** Keeps the microphone on during a call, until the returned function is called. Needs the permission for the microphone. */
  beginCall: () => () => void;
  /** Call this when the system has stopped the service. */
  expire: () => void;
  /** Stops the service at once. For restarted JavaScript, which doesn't know whether a service is running. */
  stop: () => Promise<void>;
};
