import { StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { FeedbackTouchable } from '@/ui/buttons/FeedbackTouchable';
import { getButtonLinkTextColor, getButtonPrimaryBackgroundColor, getReadable } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { text: string; onPress: () => void; disabled?: boolean; accessibilityLabel?: string };

/** The round button on the screens for connecting devices and apps. */
export const SyncStyledBtn = ({ text, onPress, disabled = false, accessibilityLabel }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const theme = useTheme();
  const backgroundColor = allowTotalRedesign ? getButtonPrimaryBackgroundColor(theme) : lightBlue5;
  const color = allowTotalRedesign ? getReadable(backgroundColor, white, dark) : getButtonLinkTextColor(theme, blue);
  return (
    <FeedbackTouchable
      accessibilityLabel={accessibilityLabel}
      disabled={disabled}
      onPress={onPress}
      ripple={{ color: gray3 }}
      style={[styles.button, { backgroundColor, borderColor: allowTotalRedesign ? backgroundColor : color }]}
    >
      <AnimatedLabel
        style={[styles.text, { color }, disabled && styles.disabled]}
        variant={allowTotalRedesign ? 'h6' : undefined}
      >
        {text.toUpperCase()}
      </AnimatedLabel>
    </FeedbackTouchable>
  );
};

const { blue, dark, gray3, lightBlue5, white } = colorTable.colors;

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    height: 40,
    minWidth: 128,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 20,
  },
  text: { fontSize: 13, fontWeight: 'bold', lineHeight: 22 },
  disabled: { opacity: 0.4 },
});
