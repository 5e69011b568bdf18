import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { Badge, type BadgeProps } from '@/ui/images/badges/Badge';

/** A filter badge in the colours of the primary button, with a white border. */
export const TrainingPhaseFilterBadge = (props: Omit<BadgeProps, 'color' | 'backgroundColor' | 'borderColor'>) => {
  const { text, backgroundColor } = useTheme().buttons.primary;
  return (
    <Badge {...props} backgroundColor={backgroundColor ?? blue2} borderColor={white} color={text.color ?? white} />
  );
};

const { blue2, white } = colorTable.colors;
