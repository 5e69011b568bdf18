import { useEffect, useState } from 'react';
import {
  ActivityIndicator,
  type ImageResizeMode,
  type ImageStyle,
  Image as PlatformImage,
  type StyleProp,
  StyleSheet,
  View,
} from 'react-native';
import { messageFiles } from '@/core/files/messageFiles';
import { strings } from '@/core/strings/strings';
import type { AttachmentId } from '@/feature/community/messenger/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { Image } from '@/ui/images/Image';
import { ImageCache } from '@/ui/images/ImageCache';
import { messengerImages } from '@/ui/video/images';

type Props = {
  attachmentId: AttachmentId;
  /** The key of the picture in the cache. The address can't be the key, because it changes with each request. */
  token: string;
  style?: StyleProp<ImageStyle>;
  resizeMode?: ImageResizeMode;
  /** Requests a copy of this size. */
  size?: number;
};

/** The state of a picture. Without `uri`, the picture is already in the cache. */
type Picture = { status: 'loading' | 'error' } | { status: 'ready'; uri?: string };

const pick = (token: string): Picture => ({ status: ImageCache.pick(token) ? 'ready' : 'loading' });

/** A picture from the server. Use the token as the component's key, so that a new picture starts with a new state. */
export const MessengerCacheImage = ({ attachmentId, token, style, resizeMode, size }: Props) => {
  const [picture, setPicture] = useState(() => pick(token));
  const [attempt, setAttempt] = useState(1);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new attempt sends the request again.
  useEffect(() => {
    if (ImageCache.pick(token)) return setPicture({ status: 'ready' });
    const request = messageFiles.getUrl$(Number(attachmentId), size).subscribe({
      next: ({ url }) => setPicture({ status: 'ready', uri: url }),
      error: () => setPicture({ status: 'error' }),
    });
    return () => request.unsubscribe();
  }, [attachmentId, token, size, attempt]);

  const drop = async () => {
    // Removes the broken picture from the cache. Otherwise the cache would return it again.
    await ImageCache.invalidate({ key: token }).catch(() => undefined);
    setPicture({ status: 'error' });
  };

  if (picture.status === 'ready') {
    return <Image onError={drop} resizeMode={resizeMode} source={{ uri: picture.uri, key: token }} style={style} />;
  }
  return (
    <View style={[style, styles.centre]}>
      {picture.status === 'loading' ? (
        <ActivityIndicator color="white" size="small" />
      ) : (
        <Touchable accessibilityLabel={strings.messenger.photo.reload} onPress={() => setAttempt(attempt + 1)}>
          <PlatformImage source={messengerImages.retry} style={styles.retry} />
        </Touchable>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  centre: { alignItems: 'center', justifyContent: 'center' },
  retry: { width: 48, height: 48 },
});
