import { Keyboard } from 'react-native';
import { getFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { formateBirthDateAPI } from '@/common/dates/timeHelpers';
import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';
import { DateTimePickerDisplay, DateTimePickerMode } from '@/platform/dateTimePicker/types';
import { picker } from '@/ui/pickers/date/picker';

const { moreMenu, profile } = strings;

export const formatBirthDate = (date: string) => (date ? getFormattedDate(date, 'D MMMM YYYY') : '');

/** Opens a date picker. Rejects dates in the future. */
export const pickBirthDate = (current: string, onPick: (date: string) => void) => {
  Keyboard.dismiss();
  const take = (picked: Date | string) => {
    const day = dayjs(picked).startOf('day');
    if (day.isAfter(dayjs())) alert.show({ title: moreMenu.birthDayNotInFuture });
    else onPick(formateBirthDateAPI(day));
  };
  picker(current || formateBirthDateAPI(new Date()), take, {
    mode: DateTimePickerMode.Date,
    display: DateTimePickerDisplay.Spinner,
    saveButtonText: profile.save,
    cancelButtonText: profile.cancel,
  });
};
