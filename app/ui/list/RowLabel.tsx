import { useRowRole } from '@/ui/list/rowRole';
import AnimatedLabel, { type LabelProps } from '@/ui/text/AnimatedLabel';

/** The text that names a pressable row. On iPhones, screen readers read the role and state of the row with this text. */
export const RowLabel = (props: LabelProps) => <AnimatedLabel {...useRowRole()} {...props} />;
