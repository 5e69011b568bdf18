import type { SliderProps } from '@react-native-community/slider';
import { Image } from 'react-native';
import { sliderImages } from '@/ui/slider/images';
import { RangeSlider } from '@/ui/slider/RangeSlider';

/**
 * Replaces the library's slider in browsers. That one measures its position only once, which is too early on a screen that
 * slides in, and it doesn't support the keyboard.
 */
export const Slider = ({
  minimumValue = 0,
  maximumValue = 1,
  value = minimumValue,
  accessibilityLabel = '',
  'aria-label': label = accessibilityLabel,
  minimumTrackTintColor,
  maximumTrackTintColor,
  ...props
}: SliderProps) => (
  <RangeSlider
    containerStyles={props.style}
    disabled={props.disabled}
    doneColor={minimumTrackTintColor}
    label={label}
    max={maximumValue}
    min={minimumValue}
    onChange={props.onValueChange}
    onEnd={props.onSlidingComplete}
    onStart={props.onSlidingStart}
    step={props.step}
    thumb={<Image source={sliderImages.sliderThumb} />}
    thumbSize={28}
    trackColor={maximumTrackTintColor}
    value={value}
  />
);
