import axios, { AxiosError } from 'axios';

type Request = {
  url: string;
  method?: string;
  body: any;
  headers: Record<string, any>;
  timeout?: number;
  /** Has the caller given the request up? */
  isCancelled: () => boolean;
  /** Tells the caller that all of it has left. */
  leave: () => void;
};
type Answer = { status?: number; data?: unknown; type?: string };

/**
 * Answers everything that the HTTP client sends from now on, and keeps the requests in the order in which they came.
 * It must be there before a request service sends its first one, which takes the client as it is then.
 */
export const fakeServer = (answer: (request: Request) => Answer | Promise<Answer>) => {
  const requests: Request[] = [];
  axios.defaults.adapter = async (config) => {
    const { method, timeout, data, signal } = config;
    const request = {
      url: axios.getUri(config),
      method,
      timeout,
      body: data && JSON.parse(data),
      headers: { ...config.headers },
      isCancelled: () => signal?.aborted === true,
      leave: () => config.onUploadProgress?.({ loaded: 1, total: 1, progress: 1, bytes: 1, lengthComputable: true }),
    };
    requests.push(request);
    const { status = 200, data: answered = {}, type = 'application/json' } = await answer(request);
    const headers = { 'content-type': type };
    const response = { status, data: answered, statusText: '', headers, config };
    if (config.validateStatus?.(status)) return response;
    throw new AxiosError(`Status ${status}`, undefined, config, undefined, response);
  };
  return requests;
};

/** For an answer that a test gives when it is time. */
export const later = <Value>() => {
  let give: (value: Value) => void = () => undefined;
  const promise = new Promise<Value>((resolve) => {
    give = resolve;
  });
  return { promise, give };
};
