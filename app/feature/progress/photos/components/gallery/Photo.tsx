import { StyleSheet } from 'react-native';
import { usePhotoSource } from '@/feature/progress/photos/usePhotoSource';
import { Image } from '@/ui/images/Image';
import { PinchableBox } from '@/ui/images/PinchableBox';
import { useCachedImage } from '@/ui/images/useCachedImage';

/** A photo in full size. The thumbnail is shown until the photo has loaded, and without a connection. */
export const Photo = ({ userID, photoID }: { userID: number; photoID: number }) => {
  const getSource = usePhotoSource(userID, 'full');
  const getThumbnail = usePhotoSource(userID, 'thumbnail');
  const { uri } = useCachedImage(getThumbnail(photoID));
  const preview = uri === undefined ? undefined : { uri };
  return (
    <PinchableBox style={styles.fill}>
      <Image
        defaultSource={preview}
        loadingSource={preview}
        resizeMode="contain"
        source={getSource(photoID)}
        style={styles.fill}
      />
    </PinchableBox>
  );
};

const styles = StyleSheet.create({ fill: { width: '100%', height: '100%' } });
