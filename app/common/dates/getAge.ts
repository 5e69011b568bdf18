import { dayjs } from '@/common/dates/dayjs';

/** The age in whole years. */
export const getAge = (birthDate: string) => dayjs().diff(birthDate, 'year');
