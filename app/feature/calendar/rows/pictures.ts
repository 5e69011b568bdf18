import { calendarImages } from '@/feature/calendar/images';
import { getLabel } from '@/feature/calendar/rows/texts';
import type { CalendarRow, ItemRow, RowPicture } from '@/feature/calendar/rows/types';
import { CalendarItemType } from '@/feature/calendar/types';
import { calendarIcons } from '@/feature/cardio/images';
import { prepareMealPhotosForRender } from '@/feature/mealTracker/mealPhotos';
import type { CachedSource } from '@/ui/image/ImageCache';
import { prepareSource } from '@/ui/image/prepareSource';

const { targetIcons, totalRedesignIcon, ...status } = calendarImages;

type Pictures = { status: { icon: number; trackedIcon: number }; target?: number };
const workout = { status: status.workout, target: targetIcons.workout };
const photos = { status: status.photos, target: targetIcons.photos };
const appointment = { status: status.appointment, target: targetIcons.appointment };
const pictures: Record<CalendarItemType, Pictures> = {
  [CalendarItemType.WorkoutRegular]: workout,
  [CalendarItemType.WorkoutInterval]: workout,
  [CalendarItemType.WorkoutCircuit]: workout,
  [CalendarItemType.WorkoutVideo]: workout,
  [CalendarItemType.Cardio]: { status: status.cardio, target: targetIcons.cardio },
  [CalendarItemType.BodyStat]: { status: status.bodyStats, target: targetIcons.bodyStats },
  [CalendarItemType.Fms]: { status: status.fms, target: targetIcons.fms },
  [CalendarItemType.Photo]: photos,
  [CalendarItemType.ReminderPhoto]: photos,
  [CalendarItemType.Nutrition]: { status: status.meals, target: targetIcons.meals },
  [CalendarItemType.Habit]: { status: status.habit },
  [CalendarItemType.Appointment]: appointment,
  [CalendarItemType.AppointmentV2]: appointment,
  [CalendarItemType.CustomForm]: { status: status.customForm, target: targetIcons.customFormIcons },
};

type Rule = (row: ItemRow) => number | undefined;
const pick = ({ icon, trackedIcon }: Pictures['status'], row: ItemRow) =>
  row.status === 'scheduled' ? icon : trackedIcon;

/** How an item stands: in the classic look its kind shows too, the redesigned one ticks it off. */
export const pickIcon: Rule = (row) => pick(pictures[row.type].status, row);
export const getNewIconForTotal: Rule = (row) => pick(totalRedesignIcon, row);

/** What an item aims at. The redesigned look points on to the item instead. */
export const getTargetIcon: Rule = (row) => {
  if (row.type === CalendarItemType.Cardio) return calendarIcons[row.detail.exerciseID];
  if (row.type === CalendarItemType.Habit) return targetIcons.habit[row.detail?.type ?? 'customHabit'];
  return pictures[row.type].target;
};
export const getNewTargetImageSourceForTotal: Rule = () => targetIcons.totalRedesignIcon;

export type PhotoSource = (photoID: number) => CachedSource;
export type MealPhotoSource = (
  photoID: number,
  mealGuid: string,
  size: 'thumbnail' | 'full',
  modifiedAt: string,
) => CachedSource;

/** Adds the pictures and the label to a row. */
export const prepareIconProps = (
  getPhoto: PhotoSource,
  getMealPhoto: MealPhotoSource,
  statusIcon: Rule,
  targetIcon: Rule,
) => {
  const fill = (source: CachedSource) => prepareSource({ source, resizeMode: 'cover' });
  const fit = (source?: number): RowPicture | undefined =>
    source === undefined ? undefined : prepareSource({ source, resizeMode: 'contain' });

  const getImages = (row: ItemRow): ItemRow['images'] => {
    if (row.type === CalendarItemType.Photo) {
      const { front, side, back } = row.detail;
      return { more: 0, data: [front, side, back].flatMap((id) => (id ? [fill(getPhoto(id))] : [])) };
    }
    if (row.type !== CalendarItemType.Nutrition) return undefined;
    const { mealPhoto, meals } = row.detail;
    if (!mealPhoto?.id || !meals?.length) return undefined;
    const { photosToRender, placeholderNumber } = prepareMealPhotosForRender(meals);
    return {
      more: placeholderNumber,
      data: photosToRender.map(({ mealGuid, modifiedAt }) =>
        fill(getMealPhoto(mealPhoto.id, mealGuid, 'thumbnail', modifiedAt)),
      ),
    };
  };

  return (row: CalendarRow): CalendarRow =>
    row.type === 'header'
      ? row
      : {
          ...row,
          photo: null,
          icon: fit(statusIcon(row)),
          targetIcon: fit(targetIcon(row)),
          images: getImages(row),
          label: getLabel(row),
        };
};
