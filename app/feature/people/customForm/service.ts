import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { records } from '@/core/server/records';
import { customFormPaths as paths } from '@/feature/people/customForm/paths';
import type { CustomFormAnswer, DailyCustomForm } from '@/feature/people/customForm/types';
import type { MoveItem, SeenItem } from '@/feature/schedule/calendar/types';

/** Requests for check-in forms. */
export class CustomFormService {
  constructor(readonly service: RequestService) {}

  fetchDailyCustomForm$(userID: number, dailyCustomFormID: number, formDate: string) {
    return this.service
      .read$<DailyCustomForm>({ url: paths.getDailyItem, body: { userID, dailyCustomFormID, formDate } })
      .pipe(map(({ data }) => data));
  }

  /** Loads the business's forms. */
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

  private whileSeen(userID: number, id: number, date: string, seen: SeenItem) {
    return {
      record: records.checkInForm(id),
      read$: (own: RequestService) => new CustomFormService(own).fetchDailyCustomForm$(userID, id, date),
      seen,
    };
  }

  /**
   * Moves a planned form to another day. This path expects the id as `dailyCustomFormId`, and all other paths as
   * `dailyCustomFormID`.
   */
  setDailyCustomForm$(
    userID: number,
    dailyCustomFormId: number,
    { date, newDate }: Pick<MoveItem, 'date' | 'newDate'>,
    seen: SeenItem,
  ) {
    return this.service.set$<unknown, DailyCustomForm>({
      ...this.whileSeen(userID, dailyCustomFormId, date, seen),
      url: paths.setDailyItem,
      body: { userID, dailyCustomFormId, formDate: newDate },
      isPlain: true,
    });
  }

  deleteDailyCustomForm$(userID: number, dailyCustomFormID: number, date: string, seen: SeenItem) {
    return this.service.remove$<unknown, DailyCustomForm>({
      ...this.whileSeen(userID, dailyCustomFormID, date, seen),
      url: paths.deleteDailyItem,
      body: { userID, dailyCustomFormID },
    });
  }
}

declare module '@/core/store/state' {
  interface Services {
    customFormService: CustomFormService;
  }
}
