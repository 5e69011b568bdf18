import { useSyncExternalStore } from 'react';
import { MAX_CUE_VOLUME, SoundModule } from '@/common/feedback/soundModule';
import { RangeSlider, type RangeSliderProps } from '@/ui/slider/RangeSlider';

/** Sets the volume of all spoken cues and sounds in workouts. */
export const SoundCueVolumeRange = ({ rangeSliderProps }: { rangeSliderProps?: Partial<RangeSliderProps> }) => (
  <RangeSlider
    label="Volume of the voice"
    max={MAX_CUE_VOLUME}
    min={0}
    onChange={SoundModule.setVolume}
    step={0.1}
    value={useSyncExternalStore(SoundModule.onChange, SoundModule.getVolume)}
    {...rangeSliderProps}
  />
);
