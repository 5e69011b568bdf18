import { type PhotoDay, type PoseName, poses } from '@/feature/progress/photos/types';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

export const getPhotoIDs = (days: readonly Pick<PhotoDay, PoseName>[]) =>
  days.flatMap((day) => poses.map((pose) => day[pose])).filter((id) => id !== undefined);

const firstPose = (day: PhotoDay) => poses.find((pose) => day[pose] !== undefined);

type Opened = { id: string; date: string; type: string };

/**
 * Where a gallery begins that was opened for this item: with its photo, else with the first one of its day. The id of a
 * planned photo is that of a reminder, which a photo may have too.
 */
export const findPhoto = (days: readonly PhotoDay[], { id, date, type }: Opened) => {
  const isPhoto = type === CalendarItemType.Photo;
  const ofPhoto = (day: PhotoDay): PoseName | undefined => poses.find((pose) => String(day[pose]) === id);
  const day = (isPhoto && days.find(ofPhoto)) || days.find((one) => one.date === date);
  const pose = day && ((isPhoto && ofPhoto(day)) || firstPose(day));
  return day && pose && { date: day.date, pose };
};
