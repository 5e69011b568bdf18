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
import { FileService } from '@/core/files/fileService';
import { requestService } from '@/core/server/requestServices';
import { strings } from '@/core/strings/strings';
import type { AttachmentId } from '@/feature/community/messenger/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { Image } from '@/ui/images/Image';
import { ImageCache } from '@/ui/images/ImageCache';
import { messengerImages } from '@/ui/video/images';

type Props = {
  attachmentId: AttachmentId;
  /** What the picture is known by: its address changes with each request. */
  token: string;
  style?: StyleProp<ImageStyle>;
  resizeMode?: ImageResizeMode;
  /** Asks for a copy of that size. */
  size?: number;
};

/** Without an address the device has the picture already. */
type Picture = { status: 'loading' | 'error' } | { status: 'ready'; uri?: string };

const fileService = new FileService(requestService);
const pick = (token: string): Picture => ({ status: ImageCache.pick(token) ? 'ready' : 'loading' });

/** A picture that the server keeps. Give it the token as its key, so that another picture begins anew. */
export const MessengerCacheImage = ({ attachmentId, token, style, resizeMode, size }: Props) => {
  const [picture, setPicture] = useState(() => pick(token));
  const [attempt, setAttempt] = useState(1);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another attempt asks again.
  useEffect(() => {
    if (ImageCache.pick(token)) return setPicture({ status: 'ready' });
    const request = fileService.getUrl$(Number(attachmentId), size).subscribe({
      next: ({ url }) => setPicture({ status: 'ready', uri: url }),
      error: () => setPicture({ status: 'error' }),
    });
    return () => request.unsubscribe();
  }, [attachmentId, token, size, attempt]);

  const drop = async () => {
    // A broken copy would be drawn again.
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
