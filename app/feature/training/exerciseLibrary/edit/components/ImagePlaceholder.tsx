import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useFileAddress } from '@/platform/files/useFileAddress';
import { isTablet } from '@/ui/screen/device';

type Props = {
  source: { uri: string };
  /** Rendered on top of the picture. */
  children?: ReactNode;
};

/** The preview image of a video that can't be played yet. */
export const ImagePlaceholder = ({ source, children }: Props) => {
  const uri = useFileAddress(source.uri);
  return (
    <View style={[styles.box, { height: isTablet() ? 430 : 200 }]}>
      {uri && <Image resizeMode="contain" source={{ uri }} style={StyleSheet.absoluteFill} />}
      {children}
    </View>
  );
};

const styles = StyleSheet.create({
  box: { width: '100%', justifyContent: 'flex-end', backgroundColor: colorTable.colors.black },
});
