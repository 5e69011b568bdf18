import { createContext, use } from 'react';
import { StyleSheet } from 'react-native';
import { type Mover, DragHandle as RowHandle } from '@/ui/list/draggable/DragHandle';

/**
 * Moves the row that contains the handle. The list changes this value often, so only the handles use the context and not the
 * rows.
 */
export const RowMover = createContext<Mover>({ pickUp: () => undefined, moveBy: () => undefined });

export const DragHandle = ({ name }: { name: string }) => (
  <RowHandle {...use(RowMover)} hitSlop={4} name={name} style={styles.handle} />
);

const styles = StyleSheet.create({
  handle: { alignItems: 'center', justifyContent: 'center', width: 40, height: 40, marginRight: -8 },
});
