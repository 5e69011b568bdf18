import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { title: string; description?: string; children?: ReactNode };

/** One of the steps for sharing the food diary. */
export const MfpStep = ({ title, description, children }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  return (
    <View style={styles.step}>
      <AnimatedLabel accessibilityRole="header" style={styles.title} variant={allowTotalRedesign ? 'h6' : undefined}>
        {title}
      </AnimatedLabel>
      {!!description && (
        <AnimatedLabel style={styles.description} variant={allowTotalRedesign ? 'sp' : undefined}>
          {description}
        </AnimatedLabel>
      )}
      {children}
    </View>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  step: { gap: 8 },
  title: { fontSize: 17, color: dark },
  description: { fontSize: 13, lineHeight: 18, color: gray3 },
});
