import { filter, map, type Observable, timeout } from 'rxjs';
import { fromFetch } from 'rxjs/fetch';
import { filePaths } from '@/core/files/paths';
import { uploadService } from '@/core/files/uploadService';
import type { RequestService } from '@/core/server/RequestService';
import { reach } from '@/core/server/reach';
import type { Headers, Look } from '@/core/server/types';
import type { Action } from '@/core/store/action';
import { files } from '@/platform/files/files';

/** A local file and what the server is to know of it: to what it belongs, its name and type. */
export type FileDescription = { uri: string; attachTo: number | string; attachType: string; [further: string]: any };

/** Milliseconds after which a fetch counts as stalled. It would hold up the offline queue for ever. */
const LONGEST_FETCH = 2 * 60 * 1000;

/** The files that the server keeps. */
export class FileService {
  constructor(private readonly requestService: RequestService) {}

  readonly isUploadProgressAction = uploadService.isUploadProgressAction;

  /** Emits the actions that `progress` makes of the whole percent sent, then the record of the stored file. */
  uploadFile$({ uri, ...data }: FileDescription, progress?: (percent: number) => Action) {
    const url = this.requestService.host + filePaths.upload;
    return this.requestService.authorize$((headers) =>
      uploadService.uploadMultipart({ params: { url, path: uri, headers, data }, progress }),
    );
  }

  /** Where a stored file can be fetched for a while; of a picture, a copy of that size. */
  getUrl$(id: number, size?: number) {
    return this.requestService
      .read$<{ url: string; expires: string }>({ url: filePaths.getUrl, body: { id, size } })
      .pipe(map(({ data }) => data));
  }

  /** Fetches a file for the device to have at hand; `ok` says whether it came. */
  getFile$(url: string): Observable<{ ok: boolean }> {
    return this.fetch$(url, (headers) =>
      fromFetch(reach(url), {
        headers,
        selector: async (response) => {
          if (!response.ok) throw { response };
          await response.blob();
          return response;
        },
      }),
    ).pipe(timeout(LONGEST_FETCH));
  }

  getProfileImage$(userid: number) {
    return this.getFile$(`${this.requestService.host}${filePaths.getProfileImage}?userid=${userid}`);
  }

  /**
   * Fetches a file into a local one: how far it is, then the answer. Fails with the server's words when it refuses. In the
   * background it goes on while the app is away.
   */
  downloadFile$(path: string, url: string, background = false) {
    return this.fetch$(url, (headers) =>
      files.download$({ url: reach(url), to: path, headers, background }).pipe(
        map((event) => {
          if (!('status' in event)) return event;
          const { status, refusal } = event;
          if (refusal !== undefined) throw { response: { status, data: readRefusal(refusal) } };
          return { respInfo: { status } };
        }),
      ),
    );
  }

  /** The same without the way there. */
  downloadS3File$(path: string, url: string) {
    return this.downloadFile$(path, url).pipe(filter((event) => 'respInfo' in event));
  }

  // Voice messages go straight to the storage, for which the server gives a signed address.

  /** The duration is in seconds. An address to which nothing is sent leaves no trace. */
  getVoiceMessageUploadUrl$(recording: { threadID?: number; metaData: { amplitudes: number[]; duration?: number } }) {
    return this.requestService
      .read$<{ uploadUrl: string; id: number }>({ url: filePaths.getVoiceMessageUploadUrl, body: recording })
      .pipe(map(({ data }) => data));
  }

  uploadFileToPresignedURL$({ url, filePath }: { url: string; filePath: string }) {
    return uploadService
      .uploadRaw({ params: { url, path: filePath, headers: { 'Content-Type': 'audio/mp4' } } })
      .pipe(this.requestService.untilSignOut());
  }

  /** Makes a message of what was uploaded, and gives its id. */
  finishVoiceMessageUpload$(upload: { fileID: number; threadID: number }, look: Look<number, number>) {
    return this.requestService.add$(
      { url: filePaths.finishVoiceMessageUpload, body: upload },
      look,
      ({ messageID }: { messageID?: number }) => {
        if (!messageID) throw new Error('The voice message was not taken');
        return messageID;
      },
    );
  }

  /** The same for several clients, each of whom gets it alone. */
  finishVoiceMessageMassUpload(
    upload: { threadID?: number; fileID: number; primaryRecipientID: number; secondaryRecipientIDs: number[] },
    look: Look<unknown, number>,
  ) {
    return this.requestService.add$({ url: filePaths.finishVoiceMessageMassUpload, body: upload }, look);
  }

  /** Other hosts must not see who is signed in. */
  private fetch$<Event>(url: string, send: (headers?: Headers) => Observable<Event>) {
    return url.startsWith(this.requestService.host) ? this.requestService.authorize$(send) : send();
  }
}

const readRefusal = (text: string) => {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
};

declare module '@/core/store/state' {
  interface Services {
    fileService: FileService;
  }
}
