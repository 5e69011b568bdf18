import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { playFullVideoBtnImages } from '@/ui/video/images';

type Props = { videoType?: string; onPress?: () => void };

/** The "Full video" button at the top right of a preview. */
export const PlayFullVideoBtn = ({ videoType, onPress }: Props) => (
  <View style={styles.corner}>
    <Touchable hitSlop={16} onPress={onPress} style={styles.pill} testID={getTestID(TEST_ID.PLAY_FULL_VIDEO.BUTTON)}>
      <Image
        source={videoType === 'youtube' ? playFullVideoBtnImages.youtubePlay : playFullVideoBtnImages.play}
        style={styles.icon}
      />
      <AnimatedLabel style={styles.text}>FULL VIDEO</AnimatedLabel>
    </Touchable>
  </View>
);

const { playVideoBtn, white } = colorTable.colors;

const styles = StyleSheet.create({
  corner: { position: 'absolute', top: 0, right: 0, paddingTop: 12, paddingRight: 24 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    maxHeight: 28,
    paddingLeft: 4,
    paddingRight: 8,
    borderWidth: 1,
    borderColor: white,
    borderRadius: 16,
    backgroundColor: playVideoBtn,
  },
  icon: { marginRight: 8 },
  text: { color: white, fontSize: 14, textAlign: 'center' },
});
