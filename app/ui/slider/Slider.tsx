import PlatformSlider, { type SliderProps } from '@react-native-community/slider';
import { colorTable } from '@/common/theme/colorTable';
import { sliderImages } from '@/ui/slider/images';

/** Browsers draw a disc behind the thumb's picture. */
const webProps: object = { thumbStyle: { backgroundColor: 'transparent' } };

export const Slider = (props: SliderProps) => (
  <PlatformSlider
    accessible={false}
    maximumTrackTintColor={colorTable.colors.lightGray}
    minimumTrackTintColor={colorTable.colors.blue1}
    thumbImage={sliderImages.sliderThumb}
    {...webProps}
    {...props}
  />
);
