/*
 * Shows a phase's heading and duration, with the instruction cut to two lines until the user taps
 * it.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { convertPlanForRendering } from '@/feature/userPrograms/phaseRendering';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';

/**
 * Excludes the empty result of `convertPlanForRendering`, so the caller has to deal with a missing
 * phase before rendering this.
 */
type Props = { phase: NonNullable<ReturnType<typeof convertPlanForRendering>> };

/** The phase that is shown: its name, how long it goes, and what the trainer says of it. */
export const PhaseSummary = ({ phase: { name, durationText, instruction } }: Props) => {
  const { h6, sp } = useTypographyVariants();
  // Belongs to the mounted component, not to the phase: if another phase is passed without a new
  // `key`, its instruction stays unfolded.
  const [isUnfolded, setUnfolded] = useState(false);
  // `!!` turns an empty instruction into `false`, so no bare string ends up directly in the
  // `View`, which React Native doesn't accept.
  return (
    <View style={styles.summary}>
      <AnimatedLabel style={styles.name} variant={h6}>
        {name}
      </AnimatedLabel>
      <AnimatedLabel style={styles.text} variant={sp}>
        {durationText}
      </AnimatedLabel>
      {!!instruction && (
        <Pressable aria-expanded={isUnfolded} accessibilityRole="button" onPress={() => setUnfolded(!isUnfolded)}>
          <AnimatedLabel numberOfLines={isUnfolded ? undefined : 2} style={styles.instruction} variant={sp}>
            {instruction}
          </AnimatedLabel>
        </Pressable>
      )}
    </View>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  summary: { paddingHorizontal: 16, paddingBottom: 8 },
  name: { color: dark, fontSize: 16, fontWeight: '500' },
  text: { marginTop: 2, color: gray3, fontSize: 13 },
  instruction: { marginTop: 8, color: dark, fontSize: 14 },
});
