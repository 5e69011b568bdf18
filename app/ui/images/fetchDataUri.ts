import type { Observable } from 'rxjs';
import { fromFetch } from 'rxjs/fetch';

const toDataUri = (content: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(content);
  });

/** A picture of the server as an address that holds all of it, and needs no file. */
export const fetchDataUri$ = (url: string, headers?: Record<string, string>): Observable<string> =>
  fromFetch(url, {
    headers,
    selector: async (response) => {
      if (!response.ok) throw { response };
      return toDataUri(await response.blob());
    },
  });
