import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { records } from '@/core/server/records';
import { customFormPaths as paths } from '@/feature/people/customForm/paths';
import type { CustomFormAnswer, DailyCustomForm } from '@/feature/people/customForm/types';

/** Check-in forms. */
export class CustomFormService {
  constructor(readonly service: RequestService) {}

  fetchDailyCustomForm$(userID: number, dailyCustomFormID: number, formDate: string) {
    return this.service
      .read$<DailyCustomForm>({ url: paths.getDailyItem, body: { userID, dailyCustomFormID, formDate } })
      .pipe(map(({ data }) => data));
  }

  /** The forms that the business has. */
  fetchCustomForms$(groupID: number) {
    return this.service.read$({ url: paths.getForms, body: { groupID } }).pipe(map(({ data }) => data));
  }

  submitCustomForm$(userID: number, dailyCustomFormID: number, answers: CustomFormAnswer[], formDate: string) {
    const body = { userID, dailyCustomFormID, answers, formDate };
    return this.service.set$({
      url: paths.submit,
      body,
      isPlain: true,
      record: records.checkInForm(dailyCustomFormID),
    });
  }

  /** The server spells this path's id differently from the others'. */
  setDailyCustomForm$(userID: number, dailyCustomFormId: number, formDate: string) {
    const body = { userID, dailyCustomFormId, formDate };
    return this.service.set$({ url: paths.setDailyItem, body, record: records.checkInForm(dailyCustomFormId) });
  }

  deleteDailyCustomForm$(userID: number, dailyCustomFormID: number) {
    const body = { userID, dailyCustomFormID };
    return this.service.remove$({ url: paths.deleteDailyItem, body, record: records.checkInForm(dailyCustomFormID) });
  }
}

declare module '@/core/store/state' {
  interface Services {
    customFormService: CustomFormService;
  }
}
