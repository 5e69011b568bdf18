import type { ReactNode } from 'react';
import { type ImageProps, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { Image } from '@/ui/images/Image';
import type { CachedSource } from '@/ui/images/ImageCache';

type Props = {
  source?: CachedSource | null;
  resizeMode?: ImageProps['resizeMode'];
  /** Drawn over the image. */
  children?: ReactNode;
};

/** The image in a video area while no video is visible. */
export const ImagePlaceHolder = ({ source, resizeMode = 'cover', children }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const backgroundColor = allowTotalRedesign ? colors.gray[400] : colorTable.colors.black;
  return (
    <View style={[styles.layer, { backgroundColor }]}>
      <Image resizeMode={resizeMode} source={source} style={StyleSheet.absoluteFill} />
      {children}
    </View>
  );
};

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
});
