import type { Observable } from 'rxjs';

type Encoding = 'utf8' | 'base64';

export type DownloadProgress = { received: number; total: number };
/** How the server answered; when it refused, what it said in place of the file. */
export type DownloadAnswer = { status: number; refusal?: string };

type Download = {
  url: string;
  to: string;
  headers?: Record<string, string>;
  /** On iOS it goes on while the app is away, and waits for a connection instead of failing without one. */
  background?: boolean;
};

/**
 * The app's files, each named by its path: `${cachePath}/files/videos/clip.mp4`; a leading "file://" changes nothing.
 * Folders on the way to a file are made when it is written. What is asked of a file that isn't there fails, unless said
 * otherwise.
 */
export type Files = {
  exists: (file: string) => Promise<boolean>;
  /** When the file was last written, in milliseconds since the epoch; nothing when it isn't there. */
  modified: (file: string) => Promise<number | null>;
  /** In bytes. */
  size: (file: string) => Promise<number>;
  read: (file: string, encoding?: Encoding) => Promise<string>;
  write: (file: string, content: string, encoding?: Encoding) => Promise<void>;
  /** Takes the place of a file that is already there. */
  move: (from: string, to: string) => Promise<void>;
  /** The files of a folder; none when it isn't there. */
  list: (folder: string) => Promise<string[]>;
  /** Removes a file, or a folder with all that is in it. */
  remove: (fileOrFolder: string) => Promise<void>;
  /** Ends every download and removes all files, since they are the user's who signs out. */
  clear: () => Promise<void>;

  /** The address by which pictures, players, links and the uploader open the file. It holds until the next start. */
  uri: (file: string) => Promise<string>;

  /**
   * Fetches a file: its progress, then the answer. The file is in its place only when it came whole with a status from
   * 200 to 299; until then, and after a failure, what was there stays. Unsubscribing ends the transfer; `clear` ends it
   * without an answer.
   */
  download$: (download: Download) => Observable<DownloadProgress | DownloadAnswer>;
};
