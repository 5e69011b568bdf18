/*
 * Combines the theme's button colours, for picked days, with fixed colours for the other days.
 */
import { colors } from '@/common/theme/colors';
import { useTheme } from '@/common/theme/theme';
import type { CalendarLook } from '@/ui/calendar/look';
import { CalendarListReimagine } from '@/ui/calendar/reimagine/CalendarListReimagine';
import { styles } from '@/ui/navbar/appBarLayout';
import { getButtonColor, getButtonTextColor } from '@/ui/navbar/themeColorGetters';

/** Returns the look of the calendar picker on club screens, in the club's colours. */
export const useClubLook = (): CalendarLook => {
  // This reads the theme through a hook, so `useClubLook` must itself be called during rendering,
  // as the pickers do for `look`.
  const theme = useTheme();
  return {
    List: CalendarListReimagine,
    headerStyle: styles.noHeaderBottomBorder,
    pickedColor: getButtonColor(theme),
    pickedTextColor: getButtonTextColor(theme),
    disabledColor: colors.gray[600],
    selectableTextColor: colors.neutral[500],
  };
};
