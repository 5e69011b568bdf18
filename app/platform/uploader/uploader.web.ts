import { Observable } from 'rxjs';
import { axios } from '@/platform/http/axios';
import { holdRestart } from '@/platform/restart/holdRestart';
import type { Upload, UploadAnswer, Uploader, UploadProgress } from './types';

const bodyOf = (content: Blob, uri: string, form: Upload['form']) => {
  if (!form) return content;
  const body = new FormData();
  for (const [name, text] of Object.entries(form.texts)) body.append(name, text);
  body.append(form.fileField, content, uri.split('/').pop());
  return body;
};

export const uploader: Uploader = {
  upload$: ({ url, method, headers, uri, form }) =>
    new Observable<UploadProgress | UploadAnswer>((subscriber) => {
      const transfer = new AbortController();
      const letGo = holdRestart();
      const send = async () => {
        const content = await (await fetch(uri)).blob();
        const { status, data } = await axios.request<string>({
          url,
          method,
          headers,
          data: bodyOf(content, uri, form),
          responseType: 'text',
          transformResponse: (text) => text,
          signal: transfer.signal,
          validateStatus: null,
          onUploadProgress: ({ loaded, total }) => subscriber.next({ sent: loaded, total: total ?? content.size }),
        });
        subscriber.next({ status, body: data });
        subscriber.complete();
      };
      send().catch((error) => subscriber.error(error));
      return () => {
        transfer.abort();
        letGo();
      };
    }),
};
