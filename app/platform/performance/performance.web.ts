import type { PerformanceMonitor } from './types';

/** Records to the browser's own timeline. Its developer tools show each measurement with its details. */
export const performanceMonitor: PerformanceMonitor = {
  enable: () => undefined,
  httpMetric: (url, method) => {
    const detail: Record<string, string | number> = {};
    const note = (name: string) => (value: string | number) => {
      detail[name] = value;
    };
    let start = 0;
    return {
      start: () => {
        start = performance.now();
      },
      stop: () => {
        performance.measure(`${method} ${url}`, { start, detail });
      },
      putAttribute: (name, value) => note(name)(value),
      setHttpResponseCode: note('status'),
      setResponseContentType: note('contentType'),
    };
  },
  record: (name, millis, detail) => {
    const end = performance.now();
    performance.measure(name, { start: end - millis, end, detail });
  },
};
