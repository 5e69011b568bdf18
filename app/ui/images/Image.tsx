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
  /** Drawn as long as no picture has come. */
  defaultSource?: ImageProps['source'];
  /** Drawn during a load, in place of a spinner. */
  loadingSource?: ImageProps['source'];
  activityIndicatorColor?: string;
  onError?: () => void;
};

/**
 * A remote picture, drawn from the copy that the device keeps of it. What lies around it is pressed, not the picture: it is
 * replaced when it comes, and a browser forgets a press whose place is gone.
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
  // A view that is used again would show its old picture until the new one is decoded.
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
/** Pictures take it as all views do, which their type leaves out. */
const unpressed = { pointerEvents: 'none' } as ImageStyle;
