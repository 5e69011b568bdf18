/*
 * Draws the heart picture, tinted red, inside `Beating`. `style` is read only on render, so it can
 * stand below the component.
 */
import { Image } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { addMenuImages } from '@/feature/schedule/addMenu/images';
import { Beating } from '@/platform/motion/Beating';

export const HeartAnimation = () => (
  <Beating>
    <Image source={addMenuImages.heart} style={style} />
  </Beating>
);

const style = { width: 20, height: 20, tintColor: colorTable.colors.red };
