import { strings } from '@/core/strings/strings';
import { deletePhoto, deleteTrackedPhotoCalendar, movePhoto, openPhoto } from '@/feature/progress/photos/actions';
import { getPhotoIDs } from '@/feature/progress/photos/days';
import type { PhotoDay } from '@/feature/progress/photos/types';
import { calendarItem } from '@/feature/schedule/calendar/days';
import { calendarImages } from '@/feature/schedule/calendar/images';
import type { CalendarKind } from '@/feature/schedule/calendar/rows/types';

/** The properties shared by taken photos and planned ones. */
const common = {
  label: strings.thingsToDo.photo,
  status: calendarImages.photos,
  getTarget: () => calendarImages.targetIcons.photos,
  getSubtitle: () => [],
  open: ({ id, date, type }) => openPhoto(id, date, type),
  move: movePhoto,
  onceADay: 'photos',
} satisfies Partial<CalendarKind>;

export const photoKind: CalendarKind<'photo'> = {
  ...common,
  getPhotos: ({ detail: { front, side, back } }, { getPhoto }) => ({
    photos: [front, side, back].filter((id) => id !== undefined).map(getPhoto),
    more: 0,
  }),
  remove: ({ id, type, date }, _from, { calendar }) => {
    const item = calendarItem(calendar, date, id, type);
    return deleteTrackedPhotoCalendar(id, item ? getPhotoIDs([item.detail as Partial<PhotoDay>]) : [Number(id)]);
  },
};

export const reminderPhotoKind: CalendarKind<'reminderPhoto'> = {
  ...common,
  reminder: strings.reminders.reminderPhoto,
  remove: ({ id, type }) => deletePhoto(id, type),
};
