import type { Observable } from 'rxjs';
import { fromFetch } from 'rxjs/fetch';

const toDataUri = (content: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(content);
  });

/** Downloads an image and emits it as a data URI, which needs no file. */
export const fetchDataUri$ = (url: string, headers?: Record<string, string>): Observable<string> =>
  fromFetch(url, {
    headers,
    selector: async (response) => {
      if (!response.ok) throw { response };
      return toDataUri(await response.blob());
    },
  });
