import { map, type Observable } from 'rxjs';
import type { Result } from '@/core/server/types';

/** The server may refuse with a code in place of a status: such an answer is a failure like any other. */
export const onlyAccepted = <Data>(answers: Observable<Result<Data>>) =>
  answers.pipe(
    map((response) => {
      if ((response.data as { code?: number } | undefined)?.code) {
        throw Object.assign(new Error('The server has refused with a code'), { response });
      }
      return response;
    }),
  );
