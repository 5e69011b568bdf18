import type { Observable } from 'rxjs';

export type Upload = {
  url: string;
  method: 'POST' | 'PUT';
  headers?: Record<string, string>;
  /** The address of the local file. */
  uri: string;
  /**
   * Sends a form with these texts, and with the file in the field `fileField`. Without `form`, the request contains
   * only the file.
   */
  form?: { texts: Record<string, string>; fileField: string };
};

export type UploadProgress = { sent: number; total: number };
/** The server's response, with any status. */
export type UploadAnswer = { status: number; body: string };

export type Uploader = {
  /**
   * Uploads a file. Emits the progress, then the response. The upload goes on in the background for as long as the device
   * allows. Unsubscribing cancels it.
   */
  upload$: (upload: Upload) => Observable<UploadProgress | UploadAnswer>;
};
