import type { ClientSummary } from '@/common/user/types';
import { createAction } from '@/core/store/action';

export const clientSummary = createAction<ClientSummary>('CLIENT_SUMMARY');
export const removeClientSummary = createAction('REMOVE_CLIENT_SUMMARY');
export const setClientSummaryProgress = createAction('CLIENT_SUMMARY_PROGRESS', (inProgress: boolean) => ({
  payload: { inProgress },
}));
