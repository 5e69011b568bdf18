import { FONT_FAMILIES } from '@/common/theme/fonts';
import { MonthList, type MonthListProps } from '@/ui/calendar/MonthList';

const { regular, bold } = FONT_FAMILIES.mulish;
const fonts = { regular, bold, month: regular };

/** The months that a date is picked from in the screens of a club. */
export const CalendarListReimagine = (props: MonthListProps) => <MonthList {...props} fonts={fonts} />;
