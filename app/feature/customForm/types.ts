/** Where a form that is planned for a day was opened. */
export const CustomFormSources = { ClientThingsTodo: 'ClientThingsTodo', ClientCalendar: 'ClientCalendar' } as const;
export type CustomFormSource = (typeof CustomFormSources)[keyof typeof CustomFormSources];
