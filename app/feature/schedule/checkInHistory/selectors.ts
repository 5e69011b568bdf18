import type { RootState } from '@/core/store/state';

export const getHistory = ({ checkInHistory }: RootState) => checkInHistory.history;
export const getStatus = ({ checkInHistory }: RootState) => checkInHistory.status;
