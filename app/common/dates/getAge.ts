import { dayjs } from '@/common/dates/dayjs';

/** In whole years. */
export const getAge = (birthDate: string) => dayjs().diff(birthDate, 'year');
