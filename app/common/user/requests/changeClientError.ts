import { getErrorResponseData } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import { strings } from '@/core/strings/strings';

const { maxBasicClient, maxCoachingClient } = strings.clientActivation.error;

const limits: Record<number, string | undefined> = {
  [RefusalCode.maxCoachingClients]: maxCoachingClient,
  [RefusalCode.maxBasicClients]: maxBasicClient,
};

/**
 * What to tell when a client could not be changed. Where the server doesn't say why, it is most likely that a regular trainer
 * may change only their own clients.
 */
export const getChangeClientErrorText = (isRegularTrainer: boolean, failure?: unknown) => {
  const { code = 0, message } = getErrorResponseData(failure) ?? {};
  const guess = isRegularTrainer ? 'No privilege to manage user' : 'Please try again later';
  return { title: 'Failed to change client', message: limits[code] || message || guess };
};
