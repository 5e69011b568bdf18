import { createContext, use } from 'react';
import { StyleSheet } from 'react-native';
import { type Mover, DragHandle as RowHandle } from '@/ui/list/draggable/DragHandle';

/** Moves the row that is drawn inside. The list changes it all the time, and only the handle has to follow. */
export const RowMover = createContext<Mover>({ pickUp: () => undefined, moveBy: () => undefined });

export const DragHandle = ({ name }: { name: string }) => (
  <RowHandle {...use(RowMover)} hitSlop={4} name={name} style={styles.handle} />
);

const styles = StyleSheet.create({
  handle: { alignItems: 'center', justifyContent: 'center', width: 40, height: 40, marginRight: -8 },
});
