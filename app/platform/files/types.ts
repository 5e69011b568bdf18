import type { Observable } from 'rxjs';

type Encoding = 'utf8' | 'base64';

export type DownloadProgress = { received: number; total: number };
/** The server's response. If the server refused, `refusal` is the text that it sent instead of the file. */
export type DownloadAnswer = { status: number; refusal?: string };

type Download = {
  url: string;
  to: string;
  headers?: Record<string, string>;
  /** On iOS, the download goes on while the app is in the background, and waits for a connection instead of failing. */
  background?: boolean;
};

/**
 * The app's files. Each is named by its path, such as `${cachePath}/files/videos/clip.mp4`, with or without "file://". Writing
 * a file creates its folders. A call for a file that doesn't exist fails, unless its comment says otherwise.
 */
export type Files = {
  exists: (file: string) => Promise<boolean>;
  /** The time of the last change in milliseconds since 1970, or `null` if the file doesn't exist. */
  modified: (file: string) => Promise<number | null>;
  /** In bytes. */
  size: (file: string) => Promise<number>;
  read: (file: string, encoding?: Encoding) => Promise<string>;
  write: (file: string, content: string, encoding?: Encoding) => Promise<void>;
  /** Replaces a file that already exists at the new path. */
  move: (from: string, to: string) => Promise<void>;
  /** The paths of all files in a folder. Empty if the folder doesn't exist. */
  list: (folder: string) => Promise<string[]>;
  /** Removes a file, or a folder with all that is in it. */
  remove: (fileOrFolder: string) => Promise<void>;
  /** Cancels all downloads and deletes all files. For the sign-out, since the files belong to the user. */
  clear: () => Promise<void>;

  /**
   * The address with which pictures, players, links and the uploader open the file. It is valid until the next start of the
   * app.
   */
  uri: (file: string) => Promise<string>;

  /**
   * Downloads a file. Emits the progress, then the response. Replaces an existing file only after a complete download with a
   * status from 200 to 299. Unsubscribing cancels the download. `clear` ends it without a response.
   */
  download$: (download: Download) => Observable<DownloadProgress | DownloadAnswer>;
};
