import { filter, map, type Observable, timeout } from 'rxjs';
import { fromFetch } from 'rxjs/fetch';
import { filePaths } from '@/core/files/paths';
import { uploadService } from '@/core/files/uploadService';
import type { RequestService } from '@/core/server/RequestService';
import { reach } from '@/core/server/reach';
import type { Headers, Lookup } from '@/core/server/types';
import type { Action } from '@/core/store/action';
import { files } from '@/platform/files/files';

/**
 * A local file to upload. `attachTo` is the id of the record that the file belongs to, and `attachType` says what the
 * record uses it for.
 */
export type FileDescription = { uri: string; attachTo: number | string; attachType: string; [further: string]: any };

/** In milliseconds. A download that takes longer has stalled, and would block the offline queue forever. */
const LONGEST_FETCH = 2 * 60 * 1000;

/** The files on the server. */
export class FileService {
  constructor(private readonly requestService: RequestService) {}

  readonly isUploadProgressAction = uploadService.isUploadProgressAction;

  /** Uploads a file. Emits the action that `progress` creates for each percentage, then the record of the stored file. */
  uploadFile$({ uri, ...data }: FileDescription, progress?: (percent: number) => Action) {
    const url = this.requestService.host + filePaths.upload;
    return this.requestService.authorize$((headers) =>
      uploadService.uploadMultipart({ params: { url, path: uri, headers, data }, progress }),
    );
  }

  /** Requests a temporary address of a stored file. With `size`, returns the address of a smaller copy of the image. */
  getUrl$(id: number, size?: number) {
    return this.requestService
      .read$<{ url: string; expires: string }>({ url: filePaths.getUrl, body: { id, size } })
      .pipe(map(({ data }) => data));
  }

  /** Downloads a file into the device's cache. `ok` says whether it succeeded. */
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
   * Downloads a file to a local path. Emits its progress, then the response. Fails with the server's error message if the
   * server rejects the request. With `background`, the download continues while the app is in the background.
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

  /** Downloads a file to a local path. Emits only the response, not the progress. */
  downloadS3File$(path: string, url: string) {
    return this.downloadFile$(path, url).pipe(filter((event) => 'respInfo' in event));
  }

  // Voice messages are uploaded directly to the file storage, with a signed address from the server.

  /** Requests the address for an upload. The duration is in seconds. The server stores nothing until the file is uploaded. */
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

  /** Creates a message with the uploaded file. Returns the message's id. */
  finishVoiceMessageUpload$(upload: { fileID: number; threadID: number }, look: Lookup<number, number>) {
    return this.requestService.add$(
      { url: filePaths.finishVoiceMessageUpload, body: upload },
      look,
      ({ messageID }: { messageID?: number }) => {
        if (!messageID) throw new Error('The voice message was not taken');
        return messageID;
      },
    );
  }

  /** Sends the uploaded voice message to several clients. Each of them gets a message of their own. */
  finishVoiceMessageMassUpload(
    upload: { threadID?: number; fileID: number; primaryRecipientID: number; secondaryRecipientIDs: number[] },
    look: Lookup<unknown, number>,
  ) {
    return this.requestService.add$({ url: filePaths.finishVoiceMessageMassUpload, body: upload }, look);
  }

  /** Adds the user's token to a request only if the request goes to the app's own server. */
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
