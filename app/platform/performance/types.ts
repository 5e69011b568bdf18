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
  /** Takes down something that the app has timed itself and that ends now. */
  record: (name: string, millis: number, attributes?: Record<string, string>) => void;
};

/** One way of a user to a screen, from what they did until the screen could be used. */
export type RenderReport = {
  source: string;
  destinationScreen: string;
  renderPassName: string;
  timeToRenderMillis: number;
};
