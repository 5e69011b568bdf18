import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Image } from '@/ui/images/Image';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

type Props = { previewUri: string; children?: ReactNode };

/** The whole photo, before a blurred copy of itself that fills the rest. */
export const ImagePreview = ({ previewUri, children }: Props) => (
  <View style={styles.area} testID={getTestID(TEST_ID.IMAGE_PREVIEW.VIEW)}>
    <Image blurRadius={20} resizeMode="cover" source={{ uri: previewUri }} style={styles.ground} />
    <Image resizeMode="contain" source={{ uri: previewUri }} style={StyleSheet.absoluteFill} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  // A blurred picture fades towards its edges, which are kept out of sight.
  ground: { position: 'absolute', top: -40, right: -40, bottom: -40, left: -40 },
});
