import PlatformSlider, { type SliderProps } from '@react-native-community/slider';
import { colorTable } from '@/common/theme/colorTable';
import { sliderImages } from '@/ui/slider/images';

/** Browsers put the thumb between the tracks, smaller than its picture and on a disc. Here it lies over their ends. */
const webProps: object = {
  thumbStyle: { width: 28, height: 28, marginHorizontal: -4, borderRadius: 14, backgroundColor: 'transparent' },
};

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
