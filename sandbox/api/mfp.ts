/*
 * Answers requests about one partner connection, leaving sync and status to the shared partner
 * helpers and keeping diary sharing per account in business.diaryPartner.
 */
import { partnerPaths } from '@/feature/progress/healthSync/paths';
import { type Api, type Call, Refusal } from '../api';
import { isConnected, statusOf, syncPartner } from './partners';

const { mfp: paths } = partnerPaths;

/** Requests for the connection with MyFitnessPal. */
export const mfpApi: Api = {
  [paths.sync]: (call) => syncPartner(call, 'mfp'),
  // An account that has never chosen counts as not sharing.
  [paths.getStatus]: (call) => ({
    ...statusOf(call, 'mfp'),
    diaryShare: call.business.diaryPartner.sharing[call.account.id] ?? false,
  }),
  [paths.enableDiaryShare]: ({ business, account, body }: Call<{ diaryShare: boolean }>) => {
    // The connection is checked first, so a refused request leaves the sharing choice unchanged.
    if (!isConnected(business, account.id, 'mfp')) throw new Refusal(406, 'This account is not connected', 406);
    business.diaryPartner.sharing[account.id] = body.diaryShare;
  },
  [paths.getHealthStatus]: ({ business }) => ({ isHealthy: business.diaryPartner.isHealthy }),
};
