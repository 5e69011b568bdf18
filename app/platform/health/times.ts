const two = (value: number) => String(value).padStart(2, '0');

/** The local date in the server's format: "2026-05-20". */
export const toDay = (time: Date) => `${time.getFullYear()}-${two(time.getMonth() + 1)}-${two(time.getDate())}`;
/** The local date and time in the server's format: "2026-05-20 07:00:00". */
export const toDateTime = (time: Date) =>
  `${toDay(time)} ${[time.getHours(), time.getMinutes(), time.getSeconds()].map(two).join(':')}`;
/** Reads a date-time in UTC that is in the server's format. */
export const fromUtc = (text: string) => new Date(`${text.replace(' ', 'T')}Z`);
export const toUtc = (time: Date) => time.toISOString().slice(0, 19).replace('T', ' ');

/** The start of a local day: today, or `daysAgo` days before `time`. */
export const startOfDay = (daysAgo = 0, time = new Date()) =>
  new Date(time.getFullYear(), time.getMonth(), time.getDate() - daysAgo);
