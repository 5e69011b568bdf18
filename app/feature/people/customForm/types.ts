/** Where a form that is planned for a day was opened or deleted. */
export const CustomFormSources = {
  ClientThingsTodo: 'ClientThingsTodo',
  ClientCalendar: 'ClientCalendar',
  RecentActivities: 'RecentActivities',
} as const;
export type CustomFormSource = (typeof CustomFormSources)[keyof typeof CustomFormSources];

/** One answer of a filled form. Who skips a question sends none. */
export type CustomFormAnswer =
  | { type: 'text' | 'rate'; value?: string | null }
  | { type: 'single'; value?: string | null; other?: string }
  | { type: 'multi'; picks?: number[]; other?: string };

/**
 * A form that is planned for one day, as the server has it. The questions are between the server and the check-in page,
 * which gets the whole record.
 */
export type DailyCustomForm = {
  /** "tracked" once it has been filled in. */
  status?: string;
  answers?: CustomFormAnswer[] | null;
  [more: string]: unknown;
};

/** The forms that were opened, by id. Each is replaced when it is loaded again, and goes when it is deleted. */
export type CustomFormState = {
  /** The forms that a request is under way about. */
  inProgress: Record<string, boolean>;
  dailyCustomForm: Partial<Record<string, DailyCustomForm>>;
  /** The client's own form of today, when it waits to be filled in. */
  due?: { id: number; date: string } | null;
  /** The form that the client was last asked to fill in. Nobody is asked twice. */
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
