import PlatformSlider, { type SliderProps } from '@react-native-community/slider';
import { colorTable } from '@/common/theme/colorTable';
import { sliderImages } from '@/ui/slider/images';
import { type KeyPress, moveByKey } from '@/ui/slider/moveByKey';

/** Browsers put the thumb between the tracks, smaller than its picture and on a disc. Here it lies over their ends. */
const thumbStyle = { width: 28, height: 28, marginHorizontal: -4, borderRadius: 14, backgroundColor: 'transparent' };

/** What a browser's slider lacks: it doesn't take the focus by itself, follow the keyboard or tell its value. */
const forBrowsers = ({ minimumValue = 0, maximumValue = 1, ...props }: SliderProps): object => {
  const { disabled, onValueChange, onSlidingComplete, step = 0, value = minimumValue } = props;
  return {
    thumbStyle,
    tabIndex: disabled ? -1 : 0,
    'aria-valuemin': minimumValue,
    'aria-valuemax': maximumValue,
    'aria-valuenow': value,
    onKeyDown: (event: KeyPress) => {
      const moved = moveByKey(event, { value, minimum: minimumValue, maximum: maximumValue, step });
      if (moved === undefined || disabled) return;
      onValueChange?.(moved);
      onSlidingComplete?.(moved);
    },
  };
};

export const Slider = (props: SliderProps) => (
  <PlatformSlider
    accessible={false}
    maximumTrackTintColor={colorTable.colors.lightGray}
    minimumTrackTintColor={colorTable.colors.blue1}
    thumbImage={sliderImages.sliderThumb}
    {...forBrowsers(props)}
    {...props}
  />
);
