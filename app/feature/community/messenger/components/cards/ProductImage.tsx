import { StyleSheet } from 'react-native';
import { urlScheme } from '@/core/server/endpoints';
import { Image } from '@/ui/images/Image';
import { messengerImages } from '@/ui/video/images';

type Props = { imageID?: number | null; small?: boolean };

/** A product's picture. Most products have none, so they show a default one. */
export const ProductImage = ({ imageID, small = false }: Props) => (
  <Image
    defaultSource={messengerImages.nullProductImage}
    loadingSource={messengerImages.nullProductImage}
    source={imageID ? { uri: `${urlScheme.host}/file/getFile?id=${imageID}` } : null}
    style={small ? styles.small : styles.large}
  />
);

const styles = StyleSheet.create({
  small: { width: 36, height: 36 },
  large: { width: 80, height: 80 },
});
