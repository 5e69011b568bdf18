import { useEffect, useState } from 'react';
import { Animated, type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { animate } from '@/ui/kit/motion/animate';
import { actionSectionTitleImages } from '@/ui/list/reimagine/images';

/** Points down while its section is collapsed, and up while it is open. */
export const Arrow = ({ collapse = false, style }: { collapse?: boolean; style?: StyleProp<ImageStyle> }) => {
  const [folded] = useState(() => new Animated.Value(Number(collapse)));
  useEffect(() => {
    animate(folded, { toValue: Number(collapse), duration: 200, useNativeDriver: true }).start();
  }, [collapse, folded]);
  const rotate = folded.interpolate({ inputRange: [0, 1], outputRange: ['180deg', '0deg'] });
  return (
    <Animated.Image
      source={actionSectionTitleImages.arrow}
      style={[styles.arrow, style as ImageStyle, { transform: [{ rotate }] }]}
    />
  );
};

const styles = StyleSheet.create({ arrow: { width: 16, height: 8, marginLeft: 8 } });
