import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Image } from '@/ui/images/Image';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

type Props = { previewUri: string; children?: ReactNode };

/** Shows the whole photo in front of a blurred copy, which fills the rest of the space. */
export const ImagePreview = ({ previewUri, children }: Props) => (
  <View style={styles.area} testID={getTestID(TEST_ID.IMAGE_PREVIEW.VIEW)}>
    <Image blurRadius={20} resizeMode="cover" source={{ uri: previewUri }} style={styles.ground} />
    <Image resizeMode="contain" source={{ uri: previewUri }} style={StyleSheet.absoluteFill} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  // Blurred pictures fade towards their edges, so the edges are outside the visible area.
  ground: { position: 'absolute', top: -40, right: -40, bottom: -40, left: -40 },
});
