import { StyleSheet } from 'react-native';
import { Line } from '@/ui/list/Line';

type Props = {
  /** Space left of the line. */
  offset?: number;
  /** Space on both sides, in place of `offset`. */
  offsetHorizontal?: number;
  color?: string;
  lineHeight?: number;
};

/** The line between two rows. */
export const ListDivider = ({ offset = 0, offsetHorizontal, color, lineHeight = StyleSheet.hairlineWidth }: Props) => (
  <Line color={color || undefined} left={offsetHorizontal ?? offset} right={offsetHorizontal} thickness={lineHeight} />
);
