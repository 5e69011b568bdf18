import { networkRequestComplete, networkRequestFailed } from '@/core/queues/actions';
import type { QueuedRequest } from '@/core/queues/types';
import { NO_OP } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';

/**
 * How an epic ends that can be reached through the offline queue and directly: it tells the queue whether the request
 * succeeded, and nobody when the action didn't come from there.
 */
export const handleNetworkResult = (action: Action, success: boolean) => {
  if (!action.meta) return NO_OP;
  return (success ? networkRequestComplete : networkRequestFailed)(action as QueuedRequest);
};

declare module '@/core/store/state' {
  interface Services {
    networkQueueHandler: typeof handleNetworkResult;
  }
}
