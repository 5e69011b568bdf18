/*
 * Draws the arrow at the right end of a row, as wide as the shared `LIST_RIGHT_ARROW_WIDTH`, which
 * is also re-exported here.
 */
import { Image, StyleSheet } from 'react-native';
import { LIST_RIGHT_ARROW_WIDTH } from '@/ui/list/ListRightArrow';
import { listImages } from '@/ui/list/reimagine/images';

export { LIST_RIGHT_ARROW_WIDTH };

export const XolListRightArrow = () => (
  <Image resizeMode="contain" source={listImages.arrowRight} style={styles.arrow} />
);

const styles = StyleSheet.create({ arrow: { width: LIST_RIGHT_ARROW_WIDTH, height: 18, marginRight: 8 } });
