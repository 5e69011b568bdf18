import { useTheme } from '@/common/theme/theme';
import { Badge, type BadgeProps } from '@/ui/badges/Badge';

type Props = BadgeProps & { count: number; disable?: boolean };

/** How many filters apply. */
export const FilterBadge = ({ disable = false, ...rest }: Props) => {
  const { color, disabledColor, backgroundColor, disabledBackgroundColor } = useTheme().filterBadge;
  const fill = disable ? disabledBackgroundColor : backgroundColor;
  return (
    <Badge
      backgroundColor={fill}
      borderColor={fill}
      color={disable ? disabledColor : color}
      type={Badge.Type.Filter}
      {...rest}
    />
  );
};
