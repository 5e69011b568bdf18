import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { Card } from '@/ui/form/Card';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

type Props = {
  header: ReactNode;
  /** True while the goal is saved. The user can leave meanwhile, because a failure is shown on any screen. */
  isSaving?: boolean;
  inProgress?: boolean;
  children: ReactNode;
};

/** The frame of all goal forms. */
export const GoalEditor = ({ header, isSaving = false, inProgress = isSaving, children }: Props) => (
  <View style={styles.screen}>
    {header}
    <Card style={styles.card}>
      <KeyboardAvoidingContainer>
        <HideTalkingHead />
        <ScrollView contentContainerStyle={styles.content}>{children}</ScrollView>
      </KeyboardAvoidingContainer>
      <FullScreenLoader inProgress={inProgress} />
    </Card>
  </View>
);

const { settingsBackground, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  card: { backgroundColor: settingsBackground },
  content: { ...column, paddingBottom: 32 },
});
