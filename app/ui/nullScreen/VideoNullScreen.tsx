import { useState } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { InfoBlock } from '@/ui/nullScreen/InfoBlock';
import { videoNullScreenImages } from '@/ui/nullScreen/images';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { VideoWindow } from '@/ui/video/VideoWindow';

type Props = { title?: string; text?: string; thumbnail: ImageSourcePropType; videoUrl: string };

/** An empty state that offers a help video. */
export const VideoNullScreen = ({ title, text, thumbnail, videoUrl }: Props) => {
  const [isOpen, setOpen] = useState(false);
  return (
    <InfoBlock text={text} title={title}>
      <View>
        <AnimatedLabel style={styles.label}>Watch The Video</AnimatedLabel>
        <View style={styles.video}>
          <Image resizeMode="contain" source={thumbnail} style={styles.thumbnail} />
          <View style={styles.centre}>
            <ImageButton
              accessibilityLabel="Play"
              icon={videoNullScreenImages.play}
              onPress={() => setOpen(true)}
              style={styles.play}
            />
          </View>
        </View>
        <View style={styles.pointer}>
          <Image resizeMode="contain" source={videoNullScreenImages.pointer} style={styles.pointerPicture} />
        </View>
      </View>
      <VideoWindow onClose={() => setOpen(false)} videoUrl={isOpen ? videoUrl : undefined} />
    </InfoBlock>
  );
};

const styles = StyleSheet.create({
  label: { color: colorTable.colors.orange1, fontSize: 17, lineHeight: 32, textAlign: 'center' },
  video: { marginTop: 10, marginBottom: 16 },
  thumbnail: { width: 180, height: 106 },
  centre: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  play: { width: 36, height: 36 },
  pointer: { position: 'absolute', top: 28, left: 10, pointerEvents: 'none' },
  pointerPicture: { width: 60, height: 60 },
});
