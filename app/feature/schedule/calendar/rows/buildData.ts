import { dayjs } from '@/common/dates/dayjs';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import * as Units from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { createDeepEqualSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { buildMealSource } from '@/feature/nutrition/mealTracker/mealPhotos';
import { buildSourceFromParts } from '@/feature/progress/photos/photoSource';
import {
  getImageSource,
  getNewImageSourceForTotal,
  prepareAppointmentTitle,
} from '@/feature/schedule/appointments/calendarRow';
import { calendarImages } from '@/feature/schedule/calendar/images';
import { selectRights } from '@/feature/schedule/calendar/rights';
import type { createCalendarBuilder } from '@/feature/schedule/calendar/rows/builder';
import { prepareDeleteOptions } from '@/feature/schedule/calendar/rows/deleteOptions';
import {
  getNewIconForTotal,
  getNewTargetImageSourceForTotal,
  getTargetIcon,
  pickIcon,
  prepareIconProps,
} from '@/feature/schedule/calendar/rows/pictures';
import { basicMemberItemTypeBlackList, CalendarItemType } from '@/feature/schedule/calendar/types';

/** Creates a selector for the rows of the calendar's list. */
export const buildData = (build: ReturnType<typeof createCalendarBuilder>, redesigned: boolean) =>
  createDeepEqualSelector(
    [
      ({ calendar }: RootState) => calendar.data,
      ({ calendar }: RootState) => calendar.startDate,
      ({ calendar }: RootState) => calendar.endDate,
      getCurrentDate,
      Units.units,
      (state: RootState) => ({ userID: User.id(state), headers: User.buildAuthHeader(state) }),
      User.isBasicMember,
      selectRights,
    ],
    (days, startDate, endDate, today, units, photoAccess, isBasicMember, rights) => {
      const addPictures = prepareIconProps(
        buildSourceFromParts(photoAccess),
        buildMealSource(photoAccess),
        redesigned ? getNewIconForTotal : pickIcon,
        redesigned ? getNewTargetImageSourceForTotal : getTargetIcon,
      );
      const addDeleteOptions = prepareDeleteOptions(rights);
      const getAppointmentPicture = redesigned ? getNewImageSourceForTotal : getImageSource;
      const appointmentTarget = redesigned ? calendarImages.targetIcons.totalRedesignIcon : undefined;

      return build({ days, startDate, endDate, today: dayjs(today).endOf('day'), units })
        .filter(({ type }) => !(isBasicMember && basicMemberItemTypeBlackList.includes(type)))
        .map((row) =>
          addDeleteOptions(
            row.type === CalendarItemType.Appointment
              ? prepareAppointmentTitle(row, getAppointmentPicture, appointmentTarget)
              : addPictures(row),
          ),
        );
    },
  );
