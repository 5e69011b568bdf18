export const calendarPaths = { getList: 'calendar/getList' } as const;
