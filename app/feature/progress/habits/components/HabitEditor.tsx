/*
 * Puts a form's own fields and the shared schedule fields into one scrolling card under a header
 * with save and back. It keeps no state: values come from the editor object, and each edit goes
 * back to it as a partial change. The header's save button depends on both halves of the form, and
 * saving covers the card with a loader.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { WhenToPractice } from '@/feature/progress/habits/components/WhenToPractice';
import type { Schedule } from '@/feature/progress/habits/useHabitEditor';
import { Card } from '@/ui/form/Card';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { EditorHeader } from '@/ui/navbar/EditorHeader';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

type Props = {
  /**
   * Selects the title and is also passed on to the header; the fields are the same for new and
   * existing habits.
   */
  isNew: boolean;
  /** False while a required field of the form is empty. The fields of the schedule don't count here. */
  isComplete?: boolean;
  /**
   * The state and actions of the form, owned by the caller.
   */
  editor: {
    values: Schedule;
    /**
     * Takes only the fields that changed. The schedule inputs below send one field per call, so
     * the receiver has to merge it with the other values.
     */
    change: (fields: Partial<Schedule>) => void;
    /**
     * Disables saving as well as showing the loader, which prevents a second save while the first
     * is running.
     */
    isSaving: boolean;
    save: () => void;
    leave: () => void;
  };
  children: ReactNode;
};

const { editTitle, headerTitle } = strings.habit.title;

/** The frame of all habit forms: the form's own fields, with the schedule below. */
export const HabitEditor = ({ isNew, isComplete = true, editor, children }: Props) => {
  // An empty dayOfWeeks blocks saving here, separately from isComplete, because this component is
  // the one that shows the schedule.
  const { startDate, duration, dayOfWeeks } = editor.values;
  return (
    <View style={styles.screen}>
      <EditorHeader
        disabled={editor.isSaving || !isComplete || !dayOfWeeks.length}
        isNew={isNew}
        onBack={editor.leave}
        onSave={editor.save}
        title={isNew ? headerTitle : editTitle}
      />
      <Card>
        <KeyboardAvoidingContainer>
          <HideTalkingHead />
          <ScrollView contentContainerStyle={styles.content}>
            {children}
            <WhenToPractice
              dayOfWeeks={dayOfWeeks}
              durationValue={duration}
              onDayOfWeeksChange={(days) => editor.change({ dayOfWeeks: days })}
              onDurationChange={(weeks) => editor.change({ duration: weeks })}
              onStartDateChange={(date) => editor.change({ startDate: date })}
              startDate={startDate}
            />
          </ScrollView>
        </KeyboardAvoidingContainer>
        <FullScreenLoader inProgress={editor.isSaving} />
      </Card>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  content: { ...column, paddingBottom: 32 },
});
