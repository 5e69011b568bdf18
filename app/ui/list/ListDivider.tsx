import { StyleSheet } from 'react-native';
import { Line } from '@/ui/list/Line';

type Props = {
  /** The space to the left of the line. */
  offset?: number;
  /** The space on both sides. Replaces `offset`. */
  offsetHorizontal?: number;
  color?: string;
  lineHeight?: number;
};

/** The line between two rows. */
export const ListDivider = ({ offset = 0, offsetHorizontal, color, lineHeight = StyleSheet.hairlineWidth }: Props) => (
  <Line color={color || undefined} left={offsetHorizontal ?? offset} right={offsetHorizontal} thickness={lineHeight} />
);
