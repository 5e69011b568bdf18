/** Where a form that is planned for a day was opened. */
export const CustomFormSources = { ClientThingsTodo: 'ClientThingsTodo', ClientCalendar: 'ClientCalendar' } as const;
export type CustomFormSource = (typeof CustomFormSources)[keyof typeof CustomFormSources];

declare module '@/common/navigation/types' {
  interface ScreenParams {
    DailyCustomForm: { id: string; date: string; title: string };
  }
}
