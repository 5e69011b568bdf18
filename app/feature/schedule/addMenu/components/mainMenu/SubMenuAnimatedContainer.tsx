import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { menuClose } from '@/feature/schedule/addMenu/actions';
import type { MenuPageProps } from '@/feature/schedule/addMenu/types';
import { AnimatedBox, type AnimatedStyleBuilder } from '@/ui/dialogs/AnimatedBox';

type Props = MenuPageProps & { children: ReactNode };

/**
 * Slides a page in from the right edge. A page that becomes visible again, because the page above it has closed, appears
 * without animation. A press beside the page closes the menu.
 */
export const SubMenuAnimatedContainer = ({ menuLayout: { height }, children }: Props) => {
  const dispatch = useDispatch();
  const { width } = useWindowDimensions();
  const isBack = useAppSelector(({ menu }) => menu.perviousIndex > menu.currentStackIndex);
  const [from] = useState(isBack ? 0 : width);
  const slideIn: AnimatedStyleBuilder = (value) => ({
    transform: [{ translateX: value.interpolate({ inputRange: [0, 1], outputRange: [from, 0] }) }],
  });
  return (
    <AnimatedBox style={[styles.box, { width, height }]} styleBuilder={slideIn} visible>
      <Pressable
        accessible={false}
        tabIndex={-1}
        onPress={() => dispatch(menuClose())}
        style={StyleSheet.absoluteFill}
      />
      <View style={[styles.page, { height }]}>{children}</View>
    </AnimatedBox>
  );
};

const styles = StyleSheet.create({
  box: { position: 'absolute', top: 0 },
  page: { alignSelf: 'center', width: '100%', maxWidth: 560 },
});
