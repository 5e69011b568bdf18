import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { getTestID } from '@/ui/kit/testID/testID';
import { Slider } from '@/ui/slider/Slider';

type Props = {
  /** In milliseconds, like `currentPosition`. */
  duration: number;
  currentPosition: number;
  onSeekComplete: (position: number) => void;
  testID?: string;
  disabled?: boolean;
  isFocused?: boolean;
};

/** Shows the position in a recording, and lets the user change it. */
export const AudioPlayer = ({
  duration,
  currentPosition,
  onSeekComplete,
  testID,
  disabled = false,
  isFocused = true,
}: Props) => {
  /** The position of the slider while the user drags it. */
  const [dragged, setDragged] = useState<number>();
  return (
    <View style={[styles.bar, !isFocused && styles.untouchable]} testID={getTestID(testID)}>
      <Slider
        accessibilityLabel={strings.messenger.voiceMessage.position}
        disabled={disabled}
        maximumTrackTintColor={grayAluminium}
        minimumTrackTintColor={lightBlue}
        onSlidingComplete={(part) => {
          setDragged(undefined);
          onSeekComplete(part * duration);
        }}
        onSlidingStart={setDragged}
        onValueChange={setDragged}
        value={dragged ?? (duration && currentPosition / duration)}
      />
    </View>
  );
};

const { grayAluminium, lightBlue } = colorTable.colors;

const styles = StyleSheet.create({
  bar: { flex: 1, justifyContent: 'center' },
  untouchable: { pointerEvents: 'none' },
});
