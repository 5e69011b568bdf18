import {
  ActivityIndicator,
  type ImageProps,
  type ImageStyle,
  Image as PlatformImage,
  StyleSheet,
  View,
} from 'react-native';
import type { CachedSource } from '@/ui/images/ImageCache';
import { useCachedImage } from '@/ui/images/useCachedImage';

type Props = Omit<ImageProps, 'source' | 'defaultSource' | 'onError'> & {
  source?: CachedSource | null;
  /** Shown while there is no image, also after an error. */
  defaultSource?: ImageProps['source'];
  /** Shown while the image is loading, instead of a loading indicator. */
  loadingSource?: ImageProps['source'];
  activityIndicatorColor?: string;
  onError?: () => void;
};

/**
 * Shows a remote image from the device's cache. The image ignores presses, so put a button around it if it should be pressed.
 * This is necessary because the image view is replaced after loading, and browsers drop a press if its element disappears.
 */
export const Image = ({
  source,
  defaultSource,
  loadingSource,
  activityIndicatorColor = 'white',
  onError,
  ...rest
}: Props) => {
  const { uri, inProgress } = useCachedImage(source, onError);
  if (inProgress && !loadingSource) {
    return (
      <View style={[rest.style, styles.loading]}>
        <ActivityIndicator color={activityIndicatorColor} />
      </View>
    );
  }
  const kept = uri === undefined ? defaultSource : { uri };
  // A new key creates a new view for each image. Otherwise the view would show the old image until the new one is decoded.
  const key = inProgress ? 'loading' : uri;
  return (
    <PlatformImage
      key={key}
      {...rest}
      onError={onError}
      source={inProgress ? loadingSource : kept}
      style={[rest.style, unpressed]}
    />
  );
};

const styles = StyleSheet.create({
  loading: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
});
/** All views support `pointerEvents`, but the type for image styles doesn't have it. */
const unpressed = { pointerEvents: 'none' } as ImageStyle;
