import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/core/strings/strings';
import type { RowAction, RowButton } from '@/feature/training/workoutBuilder/rowButtons';
import { OutlinedButton } from '@/ui/buttons/reimagine/filled/OutlinedButton';
import { Cp } from '@/ui/text/Typography';

type Props = {
  button?: RowButton;
  leading?: ReactNode;
  /** True if the button may shrink to leave space for the others. */
  shrinks?: boolean;
  onPress: (action: RowAction) => void;
};

/** Shows a value of a row. A press opens its editor. */
export const ValueButton = ({ button, leading, shrinks = false, onPress }: Props) =>
  button && (
    <OutlinedButton
      accessibilityLabel={button.type === 'restTime' ? `${strings.workoutControls.rest}: ${button.text}` : undefined}
      buttonStyle={shrinks ? shrinking : fixed}
      onPress={() => onPress(button.type)}
    >
      {leading}
      <Cp numberOfLines={1} style={styles.text}>
        {button.text}
      </Cp>
    </OutlinedButton>
  );

const size = { gap: 4, minWidth: 0, minHeight: 32, paddingHorizontal: 8 };
const fixed = { size };
const shrinking = { size: { ...size, flexShrink: 1 } };
const styles = StyleSheet.create({ text: { flexShrink: 1 } });
