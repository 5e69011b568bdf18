const two = (value: number) => String(value).padStart(2, '0');

/** The local day, as the server writes it. */
export const toDay = (time: Date) => `${time.getFullYear()}-${two(time.getMonth() + 1)}-${two(time.getDate())}`;
/** The local date-time. */
export const toDateTime = (time: Date) =>
  `${toDay(time)} ${[time.getHours(), time.getMinutes(), time.getSeconds()].map(two).join(':')}`;
/** Of a date-time in UTC, as the server writes it. */
export const fromUtc = (text: string) => new Date(`${text.replace(' ', 'T')}Z`);
export const toUtc = (time: Date) => time.toISOString().slice(0, 19).replace('T', ' ');

/** The beginning of a local day, today's when nothing is said. */
export const startOfDay = (daysAgo = 0, time = new Date()) =>
  new Date(time.getFullYear(), time.getMonth(), time.getDate() - daysAgo);
