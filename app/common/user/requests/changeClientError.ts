import { getErrorResponseData } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import { strings } from '@/core/strings/strings';

const { maxBasicClient, maxCoachingClient } = strings.clientActivation.error;
const { errorNoConnection } = strings.dialogs;

const limits: Record<number, string | undefined> = {
  [RefusalCode.maxCoachingClients]: maxCoachingClient,
  [RefusalCode.maxBasicClients]: maxBasicClient,
};

/**
 * The error message for a failed change of a client. If the server gives no reason, the most likely one is that regular
 * trainers may only change their own clients.
 */
export const getChangeClientErrorText = (isRegularTrainer: boolean, failure?: unknown) => {
  const answer = getErrorResponseData(failure);
  const { code = 0, message } = answer ?? {};
  const guess = isRegularTrainer ? 'No privilege to manage user' : 'Please try again later';
  const why = limits[code] || message || (failure && answer === undefined ? errorNoConnection : guess);
  return { title: 'Failed to change client', message: why };
};
