import { map, type Observable } from 'rxjs';
import type { Result } from '@/core/server/types';

/**
 * Turns a response with an error code into a failure: the server may refuse with a code although the HTTP status is a success.
 */
export const onlyAccepted = <Data>(answers: Observable<Result<Data>>) =>
  answers.pipe(
    map((response) => {
      if ((response.data as { code?: number } | undefined)?.code) {
        throw Object.assign(new Error('The server has refused with a code'), { response });
      }
      return response;
    }),
  );
