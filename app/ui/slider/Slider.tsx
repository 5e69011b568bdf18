import PlatformSlider, { type SliderProps } from '@react-native-community/slider';
import { colorTable } from '@/common/theme/colorTable';
import { sliderImages } from '@/ui/slider/images';

export const Slider = (props: SliderProps) => (
  <PlatformSlider
    accessible={false}
    maximumTrackTintColor={colorTable.colors.lightGray}
    minimumTrackTintColor={colorTable.colors.blue1}
    thumbImage={sliderImages.sliderThumb}
    {...props}
  />
);
