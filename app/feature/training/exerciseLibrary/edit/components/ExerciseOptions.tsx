import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ExerciseOptionsInstructions } from '@/feature/training/exerciseLibrary/edit/components/ExerciseOptionsInstructions';
import { ExerciseOptionsName } from '@/feature/training/exerciseLibrary/edit/components/ExerciseOptionsName';
import { ExerciseOptionsRecordType } from '@/feature/training/exerciseLibrary/edit/components/ExerciseOptionsRecordType';
import { ExerciseOptionsTags } from '@/feature/training/exerciseLibrary/edit/components/ExerciseOptionsTags';
import type { TagItem } from '@/feature/training/exerciseLibrary/edit/components/types';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

type Props = {
  name?: string;
  /** The name of the record type, for display. */
  recordType?: string;
  instructions?: string;
  tags?: readonly TagItem[];
  editable?: boolean;
  onPressName?: () => void;
  onPressRecordType?: () => void;
  onPressInstructions?: () => void;
  onPressTags?: () => void;
  /** Shown below the tags. */
  footer?: ReactNode;
};

const none: TagItem[] = [];

/** Shows the name, the record type, the instructions and the tags of an exercise. */
export const ExerciseOptions = ({
  name = '',
  recordType = '',
  instructions = '',
  tags = none,
  editable = false,
  onPressName,
  onPressRecordType,
  onPressInstructions,
  onPressTags,
  footer,
}: Props) => (
  <ScrollView contentContainerStyle={styles.options}>
    <ExerciseOptionsName editable={editable} onPress={onPressName} value={name} />
    <ExerciseOptionsRecordType editable={editable} onPress={onPressRecordType} value={recordType} />
    <ExerciseOptionsInstructions editable={editable} onPress={onPressInstructions} value={instructions} />
    <ExerciseOptionsTags editable={editable} onPress={onPressTags} value={tags} />
    {footer}
  </ScrollView>
);

const styles = StyleSheet.create({
  options: { ...column, paddingBottom: 32 },
});
