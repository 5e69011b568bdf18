import { getPerformance, httpMetric, trace } from '@react-native-firebase/perf';
import type { PerformanceMonitor } from './types';

export const performanceMonitor: PerformanceMonitor = {
  enable: () => {
    const monitor = getPerformance();
    monitor.dataCollectionEnabled = true;
    monitor.instrumentationEnabled = true;
  },
  httpMetric: (url, method) => httpMetric(getPerformance(), url, method),
  // The monitor can't record a start time in the past. So this sends a trace without a duration, and adds the measured
  // time as a metric.
  record: (name, millis, attributes = {}) => {
    const taken = trace(getPerformance(), name);
    taken.start();
    taken.putMetric('millis', Math.round(millis));
    for (const [attribute, value] of Object.entries(attributes)) taken.putAttribute(attribute, value);
    taken.stop();
  },
};
