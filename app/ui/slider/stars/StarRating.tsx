import { useState } from 'react';
import { Animated, Easing, Image, Pressable, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { Icon, IconSize } from '@/ui/images/icon/Icon';
import { animate } from '@/ui/kit/motion/animate';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { starRatingImages } from '@/ui/slider/stars/images';

const STARS = [1, 2, 3, 4, 5];

type StarProps = { number: number; isFilled: boolean; onPress: () => void; onPulsed: () => void };

const Star = ({ number, isFilled, onPress, onPulsed }: StarProps) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const [pulse] = useState(() => new Animated.Value(1));
  const press = () => {
    onPress();
    // If an earlier pulse is still running, end it. Its own callback then calls `onPulsed`.
    pulse.stopAnimation();
    animate(pulse, { toValue: 2, duration: 400, easing: Easing.ease, useNativeDriver: true }).start(() => {
      pulse.setValue(1);
      onPulsed();
    });
  };
  const pulsing = {
    opacity: pulse.interpolate({ inputRange: [1, 1.2, 2], outputRange: [1, 0.6, 1] }),
    transform: [{ scale: pulse.interpolate({ inputRange: [1, 1.5, 2], outputRange: [1, 1.4, 1] }) }],
  };
  return (
    <Pressable
      accessibilityLabel={`${number} of ${STARS.length} stars`}
      accessibilityRole="button"
      aria-pressed={isFilled}
      aria-selected={isFilled}
      onPress={press}
      style={styles.star}
      testID={getTestID(TEST_ID.STAR_RATING, String(number))}
    >
      <Animated.View style={isFilled && pulsing}>
        {allowTotalRedesign ? (
          <Icon color={colors.white} icon={isFilled ? icons.fasStar : icons.star2} iconSize={IconSize.Large} />
        ) : (
          <Image source={isFilled ? starRatingImages.starFilled : starRatingImages.starEmpty} style={styles.image} />
        )}
      </Animated.View>
    </Pressable>
  );
};

/** Five white stars. The pressed star pulses, and after that the rating is passed on. */
export const StarRating = ({ onRatingCallback }: { onRatingCallback: (rating: number) => void }) => {
  const [rating, setRating] = useState(0);
  return (
    <View style={styles.row}>
      {STARS.map((number) => (
        <Star
          key={number}
          isFilled={number <= rating}
          number={number}
          onPress={() => setRating(number)}
          onPulsed={() => onRatingCallback(number)}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  star: { margin: 5 },
  image: { width: 32, height: 32, tintColor: colorTable.colors.white },
});
