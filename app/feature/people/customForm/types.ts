/** The place in the app from which a planned form was opened or deleted. */
export const CustomFormSources = {
  ClientThingsTodo: 'ClientThingsTodo',
  ClientCalendar: 'ClientCalendar',
  RecentActivities: 'RecentActivities',
} as const;
export type CustomFormSource = (typeof CustomFormSources)[keyof typeof CustomFormSources];

/** One answer of a completed form. A skipped question has no answer. */
export type CustomFormAnswer =
  | { type: 'text' | 'rate'; value?: string | null }
  | { type: 'single'; value?: string | null; other?: string }
  | { type: 'multi'; picks?: number[]; other?: string };

/**
 * A form that is planned for one day. The app passes the whole record to the check-in page, which reads the questions from it.
 */
export type DailyCustomForm = {
  /** "tracked" after the form has been completed. */
  status?: string;
  answers?: CustomFormAnswer[] | null;
  [more: string]: unknown;
};

/** The opened forms by id. Loading a form again replaces it, deleting it removes it. */
export type CustomFormState = {
  /** The ids of forms with a pending request. */
  inProgress: Record<string, boolean>;
  dailyCustomForm: Partial<Record<string, DailyCustomForm>>;
  /** The client's own form for today, if it still has to be filled in. */
  due?: { id: number; date: string } | null;
  /** The last form that the client was reminded of. The app reminds only once of each form. */
  remindedOf?: number | null;
};

declare module '@/core/store/state' {
  interface RootState {
    customForm: CustomFormState;
  }
}

type FormParams = { id: string; date: string };
declare module '@/common/navigation/types' {
  interface ScreenParams {
    CustomForm: FormParams;
    DailyCustomForm: FormParams & { title: string; from?: CustomFormSource };
  }
}
