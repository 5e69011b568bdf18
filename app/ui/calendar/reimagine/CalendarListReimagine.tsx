import { FONT_FAMILIES } from '@/common/theme/fonts';
import { MonthList, type MonthListProps } from '@/ui/calendar/MonthList';

const { regular, bold } = FONT_FAMILIES.mulish;
const fonts = { regular, bold, month: regular };

/** The month list of the club screens. */
export const CalendarListReimagine = (props: MonthListProps) => <MonthList {...props} fonts={fonts} />;
