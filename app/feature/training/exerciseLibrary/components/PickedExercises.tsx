import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { Exercise } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { Chip } from '@/feature/training/exerciseLibrary/components/Chip';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

type Props = { exercises: readonly Exercise[]; onRemove: (id: number) => void };

/** All selected exercises, including those from earlier searches. */
export const PickedExercises = ({ exercises, onRemove }: Props) => {
  const row = useRef<ScrollView>(null);
  const count = useRef(exercises.length);
  /** Scrolls to the new exercise. Called after the layout, because Android would otherwise scroll too early. */
  const showLast = () => {
    if (exercises.length > count.current) row.current?.scrollToEnd();
    count.current = exercises.length;
  };
  if (!exercises.length) return null;
  return (
    <ScrollView
      accessibilityLabel={strings.manageExercise.library.picked}
      contentContainerStyle={styles.chips}
      horizontal
      onContentSizeChange={showLast}
      ref={row}
      showsHorizontalScrollIndicator={false}
      style={styles.row}
    >
      {exercises.map(({ id, name }, index) => (
        <Chip key={id} label={`${index + 1}. ${name}`} onRemove={() => onRemove(id)} />
      ))}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  row: {
    flexGrow: 0,
    flexShrink: 0,
    ...column,
    backgroundColor: colorTable.colors.white,
  },
  chips: { gap: 8, paddingHorizontal: 16, paddingBottom: 8 },
});
