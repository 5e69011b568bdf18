import { map } from 'rxjs';
import { filePaths } from '@/core/files/paths';
import { uploadService } from '@/core/files/uploadService';
import type { RequestService } from '@/core/server/RequestService';
import { records } from '@/core/server/records';
import type { Action } from '@/core/store/action';

/**
 * Uploads videos directly to the file storage, with a signed address from the server. After the upload, `finishVideoUpload$`
 * makes the server process the video. `attachTo` is the id of the record that the video belongs to. A record has one video of
 * each `attachType`.
 */
export class UploadVideoService {
  constructor(private readonly requestService: RequestService) {}

  getVideoUploadUrl$(attachTo: number | string, attachType: string) {
    const body = { attachType, attachTo, contentType: 'video/mp4' };
    return this.requestService
      .read$<{ uploadUrl: string; id: number }>({ url: filePaths.getVideoUploadUrl, body })
      .pipe(map(({ data }) => data));
  }

  /** Emits the actions that `progress` creates for the uploaded percentage, then the storage's response. */
  uploadVideo$({ path }: { path: string }, url: string, progress?: (percent: number) => Action) {
    const params = { url, path, headers: { 'Content-Type': 'video/mp4' } };
    return uploadService.uploadRaw({ params, progress, interval: 200 });
  }

  finishVideoUpload$(id: number, videoIsVertical = false) {
    return this.requestService.set$({
      url: filePaths.finishVideoUpload,
      body: { id, videoIsVertical },
      record: records.video(id),
    });
  }

  removeVideo$(id: number, attachTo: number | string, attachType: string) {
    return this.requestService.remove$({
      url: filePaths.delete,
      body: { attachType, attachTo, id },
      record: records.video(id),
    });
  }
}

declare module '@/core/store/state' {
  interface Services {
    uploadVideoService: UploadVideoService;
  }
}
