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
 * What to tell when a client could not be changed. Where the server has answered and doesn't say why, it is most likely that a
 * regular trainer may change only their own clients.
 */
export const getChangeClientErrorText = (isRegularTrainer: boolean, failure?: unknown) => {
  const answer = getErrorResponseData(failure);
  const { code = 0, message } = answer ?? {};
  const guess = isRegularTrainer ? 'No privilege to manage user' : 'Please try again later';
  const why = limits[code] || message || (failure && answer === undefined ? errorNoConnection : guess);
  return { title: 'Failed to change client', message: why };
};
