import { FONT_FAMILIES, getFontStyleByFont, useMulishFont } from '@/common/theme/fonts';
import { MonthList, type MonthListProps } from '@/ui/calendar/MonthList';

/** The list of months to select a date from, in the font of the current look. */
export const CalendarListComponent = (props: MonthListProps) => {
  const face = getFontStyleByFont(useMulishFont() ? 'mulish' : 'brandon');
  const fonts = {
    regular: face('normal').fontFamily,
    bold: face('bold').fontFamily,
    month: FONT_FAMILIES.primary.regular,
  };
  return <MonthList {...props} fonts={fonts} />;
};
