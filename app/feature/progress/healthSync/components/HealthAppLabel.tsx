import { StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { title?: boolean; children: string };

/** A heading or paragraph in the help for a phone's health store. */
export const HealthAppLabel = ({ title = false, children }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const look = allowTotalRedesign ? redesigned : classic;
  return (
    <AnimatedLabel
      accessibilityRole={title ? 'header' : undefined}
      style={title ? look.title : look.text}
      variant={allowTotalRedesign ? (title ? 'sp' : 'cp') : undefined}
    >
      {children}
    </AnimatedLabel>
  );
};

const classic = StyleSheet.create({
  title: { marginBottom: 8, fontSize: 17, color: colorTable.colors.dark },
  text: { marginBottom: 16, fontSize: 13, lineHeight: 19, color: colorTable.colors.gray3 },
});
const redesigned = StyleSheet.create({
  title: { marginBottom: 8 },
  text: { marginBottom: 16, color: colors.neutral[500] },
});
