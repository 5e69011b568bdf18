import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import type { TileButton } from '@/feature/schedule/classes/components/upcoming/ClassTile';
import { isBooked, isFull, takesWaiting } from '@/feature/schedule/classes/rules';
import type { ClubClass } from '@/feature/schedule/classes/types';

const texts = strings.findAClassTexts.buttons;
const { grayText, greenText, orangeText } = colorTable.colors;

/** Returns the text and colour of a class's button, depending on the member's booking and the free places. */
export const getBookButton = (item: ClubClass): TileButton => {
  if (item.waitlistID) return { text: texts.onWaitlist, color: orangeText, isLong: true };
  if (isBooked(item)) return { text: texts.booked, color: greenText, isBooked: true };
  if (!isFull(item)) return { text: texts.book };
  return takesWaiting(item) ? { text: texts.joinWaitlist, isLong: true } : { text: texts.full, color: grayText };
};
