/*
 * Holds the state that a picker needs from its parent, and shows what the picker returns. The
 * picker comes from a render function, which gets the visibility and both callbacks. Picking days
 * changes the label, while a request to close hides the picker until the button opens it again.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { LinkButton } from '@/ui/buttons/LinkButton';
import type { ClosePicker } from '@/ui/calendar/CalendarPage';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Picker = { visible: boolean; onRequestClose: ClosePicker; onDatesPicked: (days: string[]) => void };

/**
 * Used only on the page where developers look at all components. It replaces the screen that opens the calendar picker in the
 * app.
 */
export const Stage = ({ children }: { children: (picker: Picker) => ReactNode }) => {
  const [visible, setVisible] = useState(true);
  const [answer, setAnswer] = useState('');
  return (
    <View style={styles.screen}>
      <LinkButton onPress={() => setVisible(true)} text="Open the picker" />
      <AnimatedLabel style={styles.answer}>{answer}</AnimatedLabel>
      {children({
        visible,
        // An empty list joins to an empty string, which would look like no answer at all, so it
        // becomes "No day".
        onDatesPicked: (days) => setAnswer(days.join(', ') || 'No day'),
        onRequestClose: () => setVisible(false),
      })}
    </View>
  );
};

/**
 * The fixed height and the hidden overflow keep a picker that slides in inside the frame.
 */
const styles = StyleSheet.create({
  screen: {
    height: 700,
    paddingTop: 32,
    gap: 16,
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colorTable.colors.divider,
  },
  answer: { paddingHorizontal: 16, textAlign: 'center' },
});
