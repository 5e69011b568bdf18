import { APIFormat, convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import {
  type AddableHealthDataType,
  HEALTH_DATA_SOURCE,
  HEALTH_DATA_TYPE,
  type ManualHealthEntry,
} from '@/feature/progress/healthSync/types';

/* The fields of the form for a manual entry. */

type HealthForm = {
  date: string;
  restingHeartRate: string;
  systolic: string;
  diastolic: string;
  /** When the user went to bed, in local time. */
  bedTime: string;
  /** When the user woke up, in local time. */
  wakeUpTime: string;
};

/** Returns the initial form. For sleep it contains the night that ends on the given day. */
export const createHealthForm = (day?: string): HealthForm => {
  const date = dayjs(day).format(APIFormat);
  const evening = dayjs(date).subtract(1, 'day').format(APIFormat);
  return {
    date,
    restingHeartRate: '',
    systolic: '',
    diastolic: '',
    bedTime: `${evening} 21:00:00`,
    wakeUpTime: `${date} 08:00:00`,
  };
};

export const isValidReading = (text: string) => text === '' || (Number(text) > 0 && Number(text) <= 999);
export const isValidNight = ({ bedTime, wakeUpTime }: HealthForm) => dayjs(wakeUpTime).isAfter(bedTime);

const isEmpty = (form: HealthForm) => !form.restingHeartRate && !form.systolic && !form.diastolic;

/** Converts the form to an entry. Returns `null` if the form is empty, and `undefined` if it contains an error. */
export const toHealthEntry = (
  type: AddableHealthDataType,
  form: HealthForm,
  addFrom?: string,
): ManualHealthEntry | null | undefined => {
  const entry = { type, date: form.date, source: HEALTH_DATA_SOURCE.manual, addFrom };
  const { restingHeartRate, systolic, diastolic } = form;
  if (type === HEALTH_DATA_TYPE.sleep) {
    if (!isValidNight(form)) return undefined;
    return { ...entry, data: { startTime: convertToUtc(form.bedTime), endTime: convertToUtc(form.wakeUpTime) } };
  }
  if (isEmpty(form)) return null;
  if (![restingHeartRate, systolic, diastolic].every(isValidReading)) return undefined;
  const data =
    type === HEALTH_DATA_TYPE.bloodPressure
      ? { systolic: Number(systolic), diastolic: Number(diastolic) }
      : { restingHeartRate: Number(restingHeartRate) };
  return { ...entry, data };
};
