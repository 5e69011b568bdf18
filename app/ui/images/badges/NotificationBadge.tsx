import { useTheme } from '@/common/theme/theme';
import { Badge, type BadgeProps } from '@/ui/images/badges/Badge';

type Props = BadgeProps & { disable?: boolean };

/** Shows the number of unread items, or a dot without a number. */
export const NotificationBadge = ({ disable = false, ...rest }: Props) => {
  const { color, disableColor, backgroundColor, disabledBackgroundColor } = useTheme().notificationBadge;
  return (
    <Badge
      backgroundColor={disable ? disabledBackgroundColor : backgroundColor}
      color={disable ? disableColor : color}
      {...rest}
    />
  );
};
NotificationBadge.Type = Badge.Type;
