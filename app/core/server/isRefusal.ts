import type { RequestFailure } from '@/core/server/types';

const TIMED_OUT = 408;

/** The server has said no: it has done nothing. After any other failure it may have. */
export const isRefusal = (failure: unknown) => {
  const { response } = (failure ?? {}) as Partial<RequestFailure>;
  const status = response?.status ?? 0;
  return response !== undefined && status < 500 && status !== TIMED_OUT;
};
