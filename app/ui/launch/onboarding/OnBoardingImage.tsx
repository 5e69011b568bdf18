/*
 * Shows a picture whole in a fixed box of 230 by 244, without cropping or stretching it.
 */
import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';

export const OnBoardingImage = ({ source }: { source: ImageSourcePropType }) => (
  <Image resizeMode="contain" source={source} style={styles.image} />
);

const styles = StyleSheet.create({ image: { alignSelf: 'center', width: 230, height: 244 } });
