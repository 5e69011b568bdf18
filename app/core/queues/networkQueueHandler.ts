import { networkRequestComplete, networkRequestFailed } from '@/core/queues/actions';
import type { QueuedRequest } from '@/core/queues/types';
import { NO_OP } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';

/**
 * Reports the result of a request to the offline queue. Does nothing if the action was dispatched directly and not by
 * the queue, so an epic can always end with it.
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
