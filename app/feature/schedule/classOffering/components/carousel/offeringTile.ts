import { DATE_NAME, getDateMoment } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import type { TileButton } from '@/feature/schedule/classes/components/upcoming/ClassTile';
import { type ClassOfferingStatus, ClassOfferingStatuses } from '@/feature/schedule/classOffering/types';

/** Returns a text such as "Today 6:30 pm" or "5 Mar 9:05 am". */
export const getCarouselDateTime = (startDate: string) => {
  const start = getDateMoment(startDate, true);
  if (start.isSame(dayjs(), 'day')) return `${DATE_NAME.TODAY} ${start.format('h:mm a')}`;
  if (start.isSame(dayjs().add(1, 'day'), 'day')) return `${DATE_NAME.TOMORROW} ${start.format('h:mm a')}`;
  return start.format('D MMM h:mm a');
};

const { book, booked, full } = strings.classOfferingTexts.buttonAction;
const { grayText, greenText } = colorTable.colors;

export const getOfferingButton = (status: ClassOfferingStatus, isRedesigned: boolean): TileButton => {
  const name = (text: string) => (isRedesigned ? text : text.toUpperCase());
  if (status === ClassOfferingStatuses.IS_BOOKED) return { text: name(booked), color: greenText, isBooked: true };
  if (status !== ClassOfferingStatuses.CLASS_FULL) return { text: name(book) };
  return { text: name(full), color: grayText, disabled: isRedesigned };
};
