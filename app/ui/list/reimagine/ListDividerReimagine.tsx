import { Line } from '@/ui/list/Line';

type Props = {
  /** The space to the left of the line. */
  offset?: number;
  offsetRight?: number;
  color?: string;
  lineHeight?: number;
};

/** A thinner line between two rows. */
export const ListDividerReimagine = ({ offset = 0, offsetRight, color, lineHeight = 0.3 }: Props) => (
  <Line color={color} left={offset} right={offsetRight} thickness={lineHeight} />
);
