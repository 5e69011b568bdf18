/*
 * Renders the shared list divider with a fixed offset of 16.
 */
import { ListDivider } from '@/ui/list/ListDivider';

export const DividerIndented = () => <ListDivider offset={16} />;
