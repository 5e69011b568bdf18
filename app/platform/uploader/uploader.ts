import { File, UploadType } from 'expo-file-system';
import { Observable } from 'rxjs';
import { keptRunning } from '@/platform/keptRunning/keptRunning';
import { holdRestart } from '@/platform/restart/holdRestart';
import type { UploadAnswer, Uploader, UploadProgress } from './types';

export const uploader: Uploader = {
  upload$: ({ url, method, headers, uri, form }) =>
    new Observable<UploadProgress | UploadAnswer>((subscriber) => {
      const file = new File(uri);
      // Check the file first, because an iPhone would crash the app if the file doesn't exist.
      if (!file.exists) return subscriber.error(new Error(`${uri} is gone`));
      const task = file.createUploadTask(url, {
        httpMethod: method,
        headers,
        ...(form && { uploadType: UploadType.MULTIPART, fieldName: form.fileField, parameters: form.texts }),
        onProgress: ({ bytesSent: sent, totalBytes: total }) => {
          subscriber.next({ sent, total });
          running.report({ sent, total });
        },
      });
      const running = keptRunning.begin();
      const letGo = holdRestart();
      task.uploadAsync().then(
        ({ status, body }) => {
          subscriber.next({ status, body });
          subscriber.complete();
        },
        (error) => subscriber.error(error),
      );
      return () => {
        task.cancel();
        running.end();
        letGo();
      };
    }),
};
