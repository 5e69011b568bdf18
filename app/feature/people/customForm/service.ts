import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { customFormPaths as paths } from '@/feature/people/customForm/paths';
import type { CustomFormAnswer, DailyCustomForm } from '@/feature/people/customForm/types';

/** Check-in forms. */
export class CustomFormService {
  constructor(readonly service: RequestService) {}

  fetchDailyCustomForm$(userID: number, dailyCustomFormID: number, formDate: string) {
    return this.service
      .fetch$<DailyCustomForm>({ url: paths.getDailyItem, body: { userID, dailyCustomFormID, formDate } })
      .pipe(map(({ data }) => data));
  }

  /** The forms that the business has. */
  fetchCustomForms$(groupID: number) {
    return this.service.fetch$({ url: paths.getForms, body: { groupID } }).pipe(map(({ data }) => data));
  }

  submitCustomForm$(userID: number, dailyCustomFormID: number, answers: CustomFormAnswer[], formDate: string) {
    return this.service.fetch$({ url: paths.submit, body: { userID, dailyCustomFormID, answers, formDate } });
  }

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
