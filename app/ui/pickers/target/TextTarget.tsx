import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { type TargetDetail, TargetTypes } from '@/common/workouts/types';
import { renewedAtOpening } from '@/ui/pickers/target/renewedAtOpening';
import { TargetTextInput } from '@/ui/pickers/target/TargetTextInput';
import { ValuePickerContainer } from '@/ui/pickers/target/ValuePickerContainer';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  visible: boolean;
  text?: string;
  /** How to do the exercise. */
  instructions?: string;
  onApply: (picked: { target: string; targetDetail: TargetDetail }) => void;
  onClose: () => void;
};

/** A text field for a target in the trainer's own words. */
export const TextTarget = renewedAtOpening(({ visible, text: initial = '', instructions, onApply, onClose }: Props) => {
  const [text, setText] = useState(initial);
  const apply = () => onApply({ target: text, targetDetail: { text, type: TargetTypes.NONE_TYPE } });
  return (
    <ValuePickerContainer onApply={apply} onClose={onClose} visible={visible}>
      <View style={styles.content}>
        <TargetTextInput text={initial} update={setText} />
        {instructions && <AnimatedLabel style={styles.instructions}>{instructions}</AnimatedLabel>}
      </View>
    </ValuePickerContainer>
  );
});

const styles = StyleSheet.create({
  content: { alignItems: 'center', paddingTop: 48, paddingBottom: 24, paddingHorizontal: 24 },
  instructions: {
    width: '100%',
    maxWidth: 400,
    marginTop: 24,
    color: colorTable.colors.gray18,
    fontSize: 14,
    lineHeight: 20,
  },
});
