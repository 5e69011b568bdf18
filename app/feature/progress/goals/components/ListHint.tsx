import { ListDivider } from '@/ui/list/ListDivider';
import { ListItemHint } from '@/ui/list/ListItemHint';

type Props = { text?: string; hideDivider?: boolean };

/** An explanation of the row above it. */
export const ListHint = ({ text, hideDivider = false }: Props) => (
  <>
    <ListItemHint text={text} />
    {!hideDivider && <ListDivider offset={16} />}
  </>
);
