/*
 * Sends changes of a habit's daily items to the server, each with the user they belong to, and
 * makes the service known to the store's types.
 */
import type { RequestService } from '@/core/server/RequestService';
import { habitPaths as paths } from '@/feature/habits/paths';

export class HabitsService {
  constructor(readonly service: RequestService) {}

  setDailyItem$(item: { userID: number; dailyItemID: number; status: 'scheduled' | 'tracked' }) {
    return this.service.fetch$({ url: paths.setDailyItem, body: item });
  }

  deleteDailyItem$(dailyItemID: number, userID: number) {
    return this.service.fetch$({ url: paths.deleteDailyItem, body: { dailyItemID, userID } });
  }
}

/**
 * Declaration merging adds only the type. The instance itself has to be supplied where the
 * services are created.
 */
declare module '@/core/store/state' {
  interface Services {
    habitsService: HabitsService;
  }
}
