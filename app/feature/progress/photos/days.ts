import { type PhotoDay, type PoseName, poses } from '@/feature/progress/photos/types';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

export const getPhotoIDs = (days: readonly Pick<PhotoDay, PoseName>[]) =>
  days.flatMap((day) => poses.map((pose) => day[pose])).filter((id) => id !== undefined);

const firstPose = (day: PhotoDay) => poses.find((pose) => day[pose] !== undefined);

type Opened = { id: string; date: string; type: string };

/**
 * Returns the day and pose with which the gallery opens: the opened photo, or else the first photo of its day. A
 * planned item is never looked up by its id, because that is the id of a reminder, and a photo may have the same one.
 */
export const findPhoto = (days: readonly PhotoDay[], { id, date, type }: Opened) => {
  const isPhoto = type === CalendarItemType.Photo;
  const ofPhoto = (day: PhotoDay): PoseName | undefined => poses.find((pose) => String(day[pose]) === id);
  const day = (isPhoto && days.find(ofPhoto)) || days.find((one) => one.date === date);
  const pose = day && ((isPhoto && ofPhoto(day)) || firstPose(day));
  return day && pose && { date: day.date, pose };
};
