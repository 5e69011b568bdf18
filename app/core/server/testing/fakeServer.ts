import axios, { AxiosError } from 'axios';

type Request = {
  url: string;
  method?: string;
  body: any;
  headers: Record<string, any>;
  timeout?: number;
  /** Whether the caller has cancelled the request. */
  isCancelled: () => boolean;
  /** Reports to the caller that the whole request was sent. */
  leave: () => void;
};
type Answer = { status?: number; data?: unknown; type?: string };

/**
 * Responds to all requests of the HTTP client, and returns them in their order. Call it before a request service sends its
 * first request, since the service copies the client's settings then.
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

/** A promise that a test resolves with `give`. */
export const later = <Value>() => {
  let give: (value: Value) => void = () => undefined;
  const promise = new Promise<Value>((resolve) => {
    give = resolve;
  });
  return { promise, give };
};
