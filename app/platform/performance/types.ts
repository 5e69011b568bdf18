export type HttpMethod = 'GET' | 'POST' | 'PUT' | 'DELETE' | 'PATCH' | 'HEAD' | 'OPTIONS';

/** The trace of one request, from `start` to `stop`. */
export type HttpMetric = {
  start: () => void;
  stop: () => void;
  putAttribute: (name: string, value: string) => void;
  setHttpResponseCode: (status: number) => void;
  setResponseContentType: (type: string) => void;
};

export type PerformanceMonitor = {
  /** Switches the collection on, with what the monitor measures by itself. */
  enable: () => void;
  httpMetric: (url: string, method: HttpMethod) => HttpMetric;
};
