import { Image, type ImageSourcePropType, type ImageStyle, StyleSheet, View, type ViewStyle } from 'react-native';
import { EVENT_FROM } from '@/core/usage/types';
import { ImagePlaceHolder } from '@/ui/video/ImagePlaceHolder';
import type { VideoState } from '@/ui/video/types';
import { VideoInline } from '@/ui/video/VideoInline';

type Props = {
  videoType?: string;
  uri?: string;
  /** The address of the video's preview image. */
  videoPreview?: string;
  paused: boolean;
  onChangeState: (changes: Partial<VideoState>) => void;
  /** The image of a phone. `videoStyle` places the video on the phone's screen. */
  imageSource: ImageSourcePropType;
  imageStyle: ImageStyle;
  videoStyle: ViewStyle;
};

/** The video inside the image of a phone, as clients will see it. */
export const VideoUploadPreview = ({ videoPreview, imageSource, imageStyle, videoStyle, ...player }: Props) => (
  <View style={styles.phone}>
    <Image resizeMode="contain" source={imageSource} style={imageStyle} />
    <VideoInline
      {...player}
      eventFrom={EVENT_FROM.WELCOME}
      style={[styles.video, videoStyle]}
      videoPreview={<ImagePlaceHolder source={videoPreview ? { uri: videoPreview } : null} />}
    />
  </View>
);

const styles = StyleSheet.create({
  phone: { alignSelf: 'center' },
  video: { position: 'absolute', borderRadius: 8, overflow: 'hidden' },
});
