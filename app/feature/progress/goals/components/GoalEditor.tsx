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
  /** The goal is being saved. A server that doesn't answer keeps nobody here: a refusal is told on any screen. */
  isSaving?: boolean;
  inProgress?: boolean;
  children: ReactNode;
};

/** What the screens have in common on which a goal is set. */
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
