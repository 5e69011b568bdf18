/*
 * Measures the requests of an axios instance through a pair of interceptors. The request hook
 * creates and starts a metric and leaves it in `config.metadata`. The response hook takes it from
 * there, adds the user, the kind of failure, the content type and the status, and stops it. The
 * user id is module state that the epic refreshes on rehydration, sign-in and clearing of data.
 * Loading the module also enables the monitor.
 */
import { type AxiosInstance, type AxiosResponse, isAxiosError } from 'axios';
import { ignoreElements, tap } from 'rxjs';
import { appLoggedIn, appRehydrateFinished, clearData } from '@/core/appEvents/actions';
import { crashLogger } from '@/core/errors/crashLogger';
import { type Epic, ofType } from '@/core/store/epics';
import { performanceMonitor } from '@/platform/performance/performance';
import type { HttpMethod, HttpMetric } from '@/platform/performance/types';

declare module 'axios' {
  interface InternalAxiosRequestConfig {
    metadata?: { httpMetric: HttpMetric };
  }
}

type Hooks = AxiosInstance['interceptors'];

const METHODS: HttpMethod[] = ['GET', 'POST', 'PUT', 'DELETE', 'PATCH', 'HEAD', 'OPTIONS'];

/**
 * Remembers how to remove the hooks of each interceptor set, so that a repeated setup replaces
 * them instead of tracing twice. The weak keys let a discarded client be collected.
 */
const installed = new WeakMap<Hooks, () => void>();
let userId = '';

/** Adds the user's id to all later traces. */
export const setUserId = async (id?: number | string) => {
  userId = id ? String(id) : '';
};

const join = (base: string, path: string) => {
  if (/^https?:/.test(path)) return path;
  return base.endsWith('/') || path.startsWith('/') ? base + path : `${base}/${path}`;
};

/** Ignores errors of the measurement, so that they never affect the request. */
const quietly = (measure: () => void) => {
  try {
    measure();
  } catch {}
};

const finish = (metric: HttpMetric | undefined, response?: AxiosResponse, failed = false) => {
  if (!metric) return;
  quietly(() => {
    // The id is read when the answer arrives, so a request that is under way during a sign-in goes
    // under the new user.
    if (userId) metric.putAttribute('userId', userId);
    if (failed) metric.putAttribute('errorType', response ? 'response-error' : 'non-response-error');
    if (response) {
      const contentType = response.headers['content-type'];
      if (contentType) metric.setResponseContentType(String(contentType));
      metric.setHttpResponseCode(response.status);
    }
  });
  // Separate from the block above, so that the trace is stopped even if an attribute can't be set.
  quietly(() => metric.stop());
};

/** Traces every request of a service in the performance monitor, and notes the failed ones in the crash reporter. */
export const setupHttpMetricCollection = (hooks: Hooks) => {
  installed.get(hooks)?.();

  const request = hooks.request.use((config) => {
    const { baseURL, url, method } = config;
    if (baseURL && url && method) {
      quietly(() => {
        const known = METHODS.find((one) => one === method || one.toLowerCase() === method) ?? 'GET';
        const httpMetric = performanceMonitor.httpMetric(join(baseURL, url), known);
        // Stored before the start, so that `finish` still finds and stops the metric if `start`
        // throws.
        config.metadata = { httpMetric };
        httpMetric.start();
      });
    }
    return config;
  });

  const response = hooks.response.use(
    (answer) => {
      finish(answer.config.metadata?.httpMetric, answer);
      return answer;
    },
    (failure) => {
      if (isAxiosError(failure) && failure.response?.status !== 401) {
        const { method = 'no-method', url = 'no-url' } = failure.config ?? {};
        const status = failure.response?.status ?? 'no-status';
        crashLogger.log(JSON.stringify({ type: 'http-error', method, url, status }));
      }
      // A 401 skips the log line, but its trace ends here, too. `failure` can be whatever was
      // thrown, hence the optional chaining.
      finish(failure?.config?.metadata?.httpMetric, failure?.response, true);
      return Promise.reject(failure);
    },
  );

  installed.set(hooks, () => {
    hooks.request.eject(request);
    hooks.response.eject(response);
  });
};

/** Sets the signed-in user's id for the traces and the crash reporter. */
export const httpMetricsUserEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(appRehydrateFinished, appLoggedIn, clearData),
    tap(() => {
      const id = User.id(getState(), true);
      setUserId(id);
      if (id) crashLogger.setUserId(id);
      else crashLogger.clearTrackingInfo();
    }),
    ignoreElements(),
  );

quietly(() => performanceMonitor.enable());
