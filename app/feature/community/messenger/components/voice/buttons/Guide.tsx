import { Image, StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import {
  useGetVoiceMessageStore,
  useSetVoiceMessageStore,
} from '@/feature/community/messenger/components/voice/voiceMessageStore';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonColor, getButtonTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { uploadProgressImages } from '@/ui/video/status/images';

/** Explains the record button after the user has only tapped it. */
export const Guide = () => {
  const theme = useTheme();
  const setStore = useSetVoiceMessageStore();
  const isShown = useGetVoiceMessageStore(({ showGuide }) => showGuide);
  if (!isShown) return null;
  const [ground, ink] = [getButtonColor(theme), getButtonTextColor(theme)];
  return (
    <Touchable
      onPress={() => setStore((latest) => ({ ...latest, showGuide: false }))}
      style={[styles.bubble, { backgroundColor: ground }]}
      testID={getTestID(TEST_ID.MESSENGER.COMPOSER.CLOSE_RECORD_GUIDE)}
    >
      <AnimatedLabel style={[styles.text, { color: ink }]}>{strings.messenger.voiceMessage.guide}</AnimatedLabel>
      <Image source={uploadProgressImages.cancel} style={[styles.close, { tintColor: ink }]} />
      <View style={[styles.tip, { borderTopColor: ground }]} />
    </Touchable>
  );
};

const styles = StyleSheet.create({
  bubble: {
    position: 'absolute',
    right: -12,
    bottom: 45,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    width: 227,
    padding: 12,
    borderRadius: 8,
  },
  text: { flex: 1, fontSize: 13 },
  close: { width: 18, height: 18 },
  // The tip of the bubble, which points at the button.
  tip: {
    position: 'absolute',
    right: 18,
    bottom: -8,
    borderTopWidth: 8,
    borderRightWidth: 8,
    borderLeftWidth: 8,
    borderColor: 'transparent',
  },
});
