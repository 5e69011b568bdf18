import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { TalkingHeadHeight } from '@/feature/community/chatHead/components/TalkingHeadHeight';
import { closeHabit } from '@/feature/progress/habits/actions';
import { WhenToPractice } from '@/feature/progress/habits/components/WhenToPractice';
import type { useSchedule } from '@/feature/progress/habits/useSchedule';
import { Card } from '@/ui/form/Card';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { EditorHeader } from '@/ui/navbar/EditorHeader';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { column } from '@/ui/screen/screenSize';

type Props = {
  isNew: boolean;
  /** What else the habit needs, beside its schedule. */
  isComplete?: boolean;
  inProgress: boolean;
  schedule: ReturnType<typeof useSchedule>;
  onSave: () => void;
  children: ReactNode;
};

const { editTitle, headerTitle } = strings.habit.title;

/** What the editors of all habits have in common: the schedule, under what is their own. */
export const HabitEditor = ({ isNew, isComplete = true, inProgress, schedule, onSave, children }: Props) => {
  const dispatch = useDispatch();
  return (
    <View style={styles.screen}>
      {/* What is being saved can't be left any more. */}
      <BackHardwareHandler onBack={() => inProgress} />
      <EditorHeader
        disabled={inProgress || !isComplete || !schedule.isComplete}
        isNew={isNew}
        onBack={() => dispatch(closeHabit())}
        onSave={onSave}
        title={isNew ? headerTitle : editTitle}
      />
      <Card>
        <KeyboardAvoidingContainer>
          <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
            {children}
            <WhenToPractice {...schedule.fields} />
            <TalkingHeadHeight />
          </ScrollView>
        </KeyboardAvoidingContainer>
      </Card>
      <FullScreenLoader inProgress={inProgress} />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  content: { ...column, paddingBottom: 32 },
});
