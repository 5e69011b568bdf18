import type { AxiosInstance } from 'axios';
import { RequestContext } from '@/core/server/context';
import { MICROSERVICE_API_URL, urlScheme } from '@/core/server/endpoints';
import { setupHttpMetricCollection } from '@/core/server/httpMetrics';
import { RequestService } from '@/core/server/RequestService';

/** All request services share this context, so a sign-in, a sign-out and a new token apply to all hosts. */
export const context = new RequestContext();
const measure = ({ interceptors }: AxiosInstance) => setupHttpMetricCollection(interceptors);

/** The request service of the API host, which the feature services use. */
export const requestService = new RequestService(urlScheme.host, context, measure);
export const microserviceRequestService = new RequestService(MICROSERVICE_API_URL, context, measure);
