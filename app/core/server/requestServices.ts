import type { AxiosInstance } from 'axios';
import { RequestContext } from '@/core/server/context';
import { MICROSERVICE_API_URL, urlScheme } from '@/core/server/endpoints';
import { setupHttpMetricCollection } from '@/core/server/httpMetrics';
import { RequestService } from '@/core/server/RequestService';

/** The services of all hosts share it: a sign-in, its end and a new token count for them all. */
export const context = new RequestContext();
const measure = ({ interceptors }: AxiosInstance) => setupHttpMetricCollection(interceptors);

/** The API host's, which the feature services are built on. */
export const requestService = new RequestService(urlScheme.host, context, measure);
export const microserviceRequestService = new RequestService(MICROSERVICE_API_URL, context, measure);
