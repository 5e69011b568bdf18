import type { RequestService } from '@/core/server/RequestService';
import { customFormPaths as paths } from '@/feature/people/customForm/paths';

/** Check-in forms. */
export class CustomFormService {
  constructor(readonly service: RequestService) {}

  /** The server spells this path's id differently from the others'. */
  setDailyCustomForm$(userID: number, dailyCustomFormId: number, formDate: string) {
    return this.service.fetch$({ url: paths.setDailyItem, body: { userID, dailyCustomFormId, formDate } });
  }

  deleteDailyCustomForm$(userID: number, dailyCustomFormID: number) {
    return this.service.fetch$({ url: paths.deleteDailyItem, body: { userID, dailyCustomFormID } });
  }
}

declare module '@/core/store/state' {
  interface Services {
    customFormService: CustomFormService;
  }
}
