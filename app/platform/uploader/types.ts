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
