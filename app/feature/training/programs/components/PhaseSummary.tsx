import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import type { convertPlanForRendering } from '@/feature/training/programs/phaseRendering';
import { LinkText } from '@/ui/buttons/LinkText';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useAllowFontScale } from '@/ui/text/FontScalingProvider';
import { folded } from '@/ui/text/folded';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';

const LINE = 20;
const FOLDED_LINES = 3;

/** Returns the maximum height of a collapsed text. It depends on the phone's font size. */
const useFoldedHeight = () => {
  const { allowFontScaling, maxFontSizeMultiplier } = useAllowFontScale();
  const { fontScale } = useWindowDimensions();
  const scale = allowFontScaling ? Math.min(fontScale, maxFontSizeMultiplier || fontScale) : 1;
  return FOLDED_LINES * LINE * scale;
};

/** The trainer's instructions for a phase. A long text can be expanded. */
const Instruction = ({ text }: { text: string }) => {
  const maxHeight = useFoldedHeight();
  const [height, setHeight] = useState(0);
  const [isUnfolded, setUnfolded] = useState(false);
  return (
    <View style={styles.instruction}>
      <View style={!isUnfolded && [folded, { maxHeight }]}>
        <AnimatedLabel
          // `onLayout` reports the height of the whole text, even if only its beginning is visible.
          onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
          style={styles.instructionText}
        >
          {text}
        </AnimatedLabel>
      </View>
      {height > maxHeight + 1 && (
        <LinkText
          onPress={() => setUnfolded(!isUnfolded)}
          style={styles.more}
          text={isUnfolded ? strings.buttons.readLess : strings.buttons.readMore}
        />
      )}
    </View>
  );
};

type Props = { phase: NonNullable<ReturnType<typeof convertPlanForRendering>> };

/** The name, the duration and the instructions of the selected phase. */
export const PhaseSummary = ({ phase: { id, name, durationText, instruction } }: Props) => {
  const { h6, sp } = useTypographyVariants();
  return (
    <View style={styles.summary}>
      <AnimatedLabel style={styles.name} variant={h6}>
        {name}
      </AnimatedLabel>
      <AnimatedLabel style={styles.text} variant={sp}>
        {durationText}
      </AnimatedLabel>
      {!!instruction && <Instruction key={id} text={instruction} />}
    </View>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  summary: { paddingHorizontal: 16, paddingBottom: 8 },
  name: { color: dark, fontSize: 16, fontWeight: '500' },
  text: { marginTop: 2, color: gray3, fontSize: 13 },
  instruction: { marginTop: 8 },
  instructionText: { flexShrink: 0, color: dark, fontSize: 14, lineHeight: LINE },
  more: { alignSelf: 'flex-start', fontSize: 14, lineHeight: LINE + 4 },
});
