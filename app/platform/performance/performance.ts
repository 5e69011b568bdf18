import { getPerformance, httpMetric } from '@react-native-firebase/perf';
import type { PerformanceMonitor } from './types';

export const performanceMonitor: PerformanceMonitor = {
  enable: () => {
    const monitor = getPerformance();
    monitor.dataCollectionEnabled = true;
    monitor.instrumentationEnabled = true;
  },
  httpMetric: (url, method) => httpMetric(getPerformance(), url, method),
};
