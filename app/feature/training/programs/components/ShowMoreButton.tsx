import { StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { Icon } from '@/ui/images/icon/Icon';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { Sp } from '@/ui/text/Typography';

type Props = { isShowLess: boolean; onPress: () => void; text: string };

/** A button that expands a list, or collapses it if the whole list is visible. */
export const ShowMoreButton = ({ isShowLess, onPress, text }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const color = getButtonLinkTextColor(useTheme());
  if (!allowTotalRedesign)
    return <LinkButton linkButtonStyle={styles.button} onPress={onPress} text={text.toUpperCase()} />;
  return (
    <Touchable onPress={onPress} style={styles.button}>
      <Sp style={{ color }}>{text}</Sp>
      <Icon color={color} icon={isShowLess ? icons.farChevronUp : icons.farChevronDown} size={18} />
    </Touchable>
  );
};

const styles = StyleSheet.create({
  button: { minHeight: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
});
