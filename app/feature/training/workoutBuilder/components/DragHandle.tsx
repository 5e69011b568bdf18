import { createContext, use } from 'react';
import { StyleSheet } from 'react-native';
import { type Mover, DragHandle as RowHandle } from '@/ui/list/draggable/DragHandle';

/**
 * The functions that move a row of the builder. Only the drag handles read this context. The functions change often,
 * and each component that reads them then renders again.
 */
export const RowMover = createContext<Mover>({ pickUp: () => undefined, moveBy: () => undefined });

export const DragHandle = ({ name }: { name: string }) => (
  <RowHandle {...use(RowMover)} hitSlop={4} name={name} style={styles.handle} />
);

const styles = StyleSheet.create({
  handle: { alignItems: 'center', justifyContent: 'center', width: 40, height: 40, marginRight: -8 },
});
