import { calendarImages } from '@/feature/schedule/calendar/images';
import { kindOf } from '@/feature/schedule/calendar/kinds';
import { getLabel } from '@/feature/schedule/calendar/rows/texts';
import type { CalendarRow, ItemRow, PhotoSources, RowPicture } from '@/feature/schedule/calendar/rows/types';
import { prepareSource } from '@/ui/images/prepareSource';

const { targetIcons, totalRedesignIcon } = calendarImages;

type Rule = (row: ItemRow) => number | undefined;
const pick = (row: ItemRow, pictures?: { icon: number; trackedIcon: number }) =>
  row.status === 'scheduled' ? pictures?.icon : pictures?.trackedIcon;

/** Returns the status icon of an item in the classic look. It depends on the item's type. */
export const pickIcon: Rule = (row) => pick(row, kindOf(row.type)?.status);
/** Returns the status icon of an item in the redesigned look. It is the same for all types. */
export const getNewIconForTotal: Rule = (row) => pick(row, totalRedesignIcon);

/**
 * Returns the icon at the end of a row in the classic look. It shows the kind of item, for example a kettlebell for a workout.
 */
export const getTargetIcon: Rule = (row) => kindOf(row.type)?.getTarget(row);
/** Returns the icon at the end of a row in the redesigned look: an arrow. */
export const getNewTargetImageSourceForTotal: Rule = () => targetIcons.totalRedesignIcon;

/** Adds the icons, the photos and the label to a row. */
export const prepareIconProps = (
  getPhoto: PhotoSources['getPhoto'],
  getMealPhoto: PhotoSources['getMealPhoto'],
  statusIcon: Rule,
  targetIcon: Rule,
) => {
  const fit = (source?: number): RowPicture | undefined =>
    source === undefined ? undefined : prepareSource({ source, resizeMode: 'contain' });

  const getImages = (row: ItemRow): ItemRow['images'] => {
    const taken = kindOf(row.type)?.getPhotos?.(row, { getPhoto, getMealPhoto });
    return (
      taken && {
        more: taken.more,
        data: taken.photos.map((source) => prepareSource({ source, resizeMode: 'cover' })),
      }
    );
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
