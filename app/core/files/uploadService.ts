import { connect, filter, from, map, merge, mergeMap, type Observable, switchMap, takeUntil, throttleTime } from 'rxjs';
import { reach } from '@/core/server/reach';
import type { Action } from '@/core/store/action';
import { uploadProgress } from '@/core/uploads/actions/uploadQueueActions';
import { files } from '@/platform/files/files';
import type { Upload, UploadAnswer, UploadProgress } from '@/platform/uploader/types';
import { uploader } from '@/platform/uploader/uploader';

type RawParams = { url: string; path: string; headers?: Record<string, string> };
type MultipartParams = RawParams & {
  data: object;
  /** The form field that contains the file. */
  filename?: string;
};
type Progress = (percent: number) => Action;

const isAnswer = (event: UploadProgress | UploadAnswer): event is UploadAnswer => 'status' in event;
const isProgress = (event: UploadProgress | UploadAnswer): event is UploadProgress => !isAnswer(event);

/** Converts a path to an address. Files that the user has selected already have one. */
const prepareUriForUpload = async (path: string) => (/^(\/|file:)/.test(path) ? files.uri(path) : path);

/** Reads the response. Fails with the status if it isn't between 200 and 299. */
const read = mergeMap(async ({ status, body }: UploadAnswer) => {
  if (status < 200 || status > 299) throw status;
  return body;
});

/**
 * Emits the actions that `progress` creates for the uploaded percentage, at most one per `interval` milliseconds, then the
 * response.
 */
const upload$ = (
  { path, url, ...upload }: Omit<Upload, 'uri'> & { path: string },
  progress: Progress | undefined,
  interval = 500,
): Observable<Action | string> =>
  from(prepareUriForUpload(path)).pipe(
    switchMap((uri) => uploader.upload$({ ...upload, url: reach(url), uri })),
    connect((events) => {
      const answer = events.pipe(filter(isAnswer));
      if (!progress) return answer.pipe(read);
      const reports = events.pipe(
        filter(isProgress),
        throttleTime(interval, undefined, { leading: true, trailing: true }),
        takeUntil(answer),
        map(({ sent, total }) => progress(Math.floor((sent / total) * 100))),
      );
      return merge(reports, answer.pipe(read));
    }),
  );

/** Uploads a local file to an address. Unsubscribe to cancel. */
export const uploadService = {
  /** Uploads a form with `data` as JSON and the file. The response is parsed as JSON. */
  uploadMultipart<Answer = any>({
    params: { data, filename = 'file1', headers, ...params },
    progress,
  }: {
    params: MultipartParams;
    progress?: Progress;
  }): Observable<Action | Answer> {
    const form = { texts: { name: 'data', data: JSON.stringify(data) }, fileField: filename };
    const upload = { ...params, headers: { ...headers, 'Content-Type': 'multipart/form-data' }, form };
    return upload$({ ...upload, method: 'POST' }, progress).pipe(
      map((event) => (typeof event === 'string' ? JSON.parse(event) : event)),
    );
  },

  /** Uploads the plain file. */
  uploadRaw: ({
    params,
    method = 'PUT',
    progress,
    interval,
  }: {
    params: RawParams;
    method?: Upload['method'];
    progress?: Progress;
    interval?: number;
  }) => upload$({ ...params, method }, progress, interval),

  /** An upload emits progress actions and then the server's response. Returns true for a progress action. */
  isUploadProgressAction: (value: any): value is ReturnType<typeof uploadProgress> =>
    uploadProgress.match(value) && typeof value.payload === 'number',
};
