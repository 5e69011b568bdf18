import { Image, StyleSheet } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID } from '@/ui/kit/testID/testID';
import { getButtonColor, getButtonTextColor } from '@/ui/navbar/themeColorGetters';
import { messengerImages } from '@/ui/video/images';

type Props = { type: 'play' | 'pause' | 'stop'; onPress: () => void; testID?: string };

export const Buttons = ({ type, onPress, testID }: Props) => {
  const theme = useTheme();
  return (
    <Touchable
      accessibilityLabel={strings.messenger.voiceMessage[type]}
      hitSlop={4}
      onPress={onPress}
      style={[styles.circle, { backgroundColor: getButtonColor(theme) }]}
      testID={getTestID(testID)}
    >
      <Image source={messengerImages[type]} style={[styles.icon, { tintColor: getButtonTextColor(theme) }]} />
    </Touchable>
  );
};

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', width: 38, height: 38, borderRadius: 19 },
  icon: { width: 18, height: 18 },
});
