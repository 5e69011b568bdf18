import { useTheme } from '@/common/theme/theme';
import { Badge, type BadgeProps } from '@/ui/images/badges/Badge';
import { getButtonLinkTextColor, getReadable } from '@/ui/navbar/themeColorGetters';

type Props = BadgeProps & { count: number; disable?: boolean };

/** How many filters apply. */
export const FilterBadge = ({ disable = false, ...rest }: Props) => {
  const theme = useTheme();
  const { color, disabledColor, backgroundColor, disabledBackgroundColor } = theme.filterBadge;
  const fill = disable ? disabledBackgroundColor : backgroundColor;
  const readable = disable ? disabledColor : getReadable(backgroundColor, color, getButtonLinkTextColor(theme));
  return (
    <Badge
      backgroundColor={fill}
      // White on a light bar would be a number without a badge.
      borderColor={getReadable(theme.appBar.backgroundColor, fill, readable)}
      color={readable}
      type={Badge.Type.Filter}
      {...rest}
    />
  );
};
