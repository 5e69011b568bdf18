export type HttpMethod = 'GET' | 'POST' | 'PUT' | 'DELETE' | 'PATCH' | 'HEAD' | 'OPTIONS';

/** The measurement of one request, from `start` to `stop`. */
export type HttpMetric = {
  start: () => void;
  stop: () => void;
  putAttribute: (name: string, value: string) => void;
  setHttpResponseCode: (status: number) => void;
  setResponseContentType: (type: string) => void;
};

export type PerformanceMonitor = {
  /** Turns on the measurements, including the automatic ones of the monitor. */
  enable: () => void;
  httpMetric: (url: string, method: HttpMethod) => HttpMetric;
  /** Records a time that the app has measured itself and that ends now. */
  record: (name: string, millis: number, attributes?: Record<string, string>) => void;
};

/** The time from a user's action until the next screen was ready. */
export type RenderReport = {
  source: string;
  destinationScreen: string;
  renderPassName: string;
  timeToRenderMillis: number;
};
