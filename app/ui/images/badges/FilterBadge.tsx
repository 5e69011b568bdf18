import { useTheme } from '@/common/theme/theme';
import { Badge, type BadgeProps } from '@/ui/images/badges/Badge';
import { getButtonLinkTextColor, getReadable } from '@/ui/navbar/themeColorGetters';

type Props = BadgeProps & { count: number; disable?: boolean };

/** Shows the number of active filters. */
export const FilterBadge = ({ disable = false, ...rest }: Props) => {
  const theme = useTheme();
  const { color, disabledColor, backgroundColor, disabledBackgroundColor } = theme.filterBadge;
  const fill = disable ? disabledBackgroundColor : backgroundColor;
  const readable = disable ? disabledColor : getReadable(backgroundColor, color, getButtonLinkTextColor(theme));
  return (
    <Badge
      backgroundColor={fill}
      // On a bar of the same colour as the badge, only the border makes the badge visible.
      borderColor={getReadable(theme.appBar.backgroundColor, fill, readable)}
      color={readable}
      type={Badge.Type.Filter}
      {...rest}
    />
  );
};
