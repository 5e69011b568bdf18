import { StyleSheet, type SwitchProps } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { useTheme } from '@/common/theme/theme';
import { Switch } from '@/ui/form/Switch';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonColor } from '@/ui/navbar/themeColorGetters';

type Props = Pick<SwitchProps, 'value' | 'onValueChange' | 'disabled' | 'testID' | 'accessibilityLabel'>;

/** The platform's switch in the theme's colour. */
export const SwitchTheme = ({ testID, ...rest }: Props) => (
  <Switch
    {...rest}
    style={styles.switch}
    testID={getTestID(testID) ?? getTestID(TEST_ID.SWITCH.BUTTON)}
    thumbColor={useFeatureFlags().allowTotalRedesign ? colors.white : undefined}
    trackColor={{ true: getButtonColor(useTheme()) }}
  />
);

/** Without this, the switch is at the top of its row on iOS. */
const styles = StyleSheet.create({ switch: { alignSelf: 'auto' } });
