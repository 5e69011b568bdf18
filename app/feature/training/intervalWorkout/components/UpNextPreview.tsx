import { StyleSheet, View } from 'react-native';
import { formatClockTime } from '@/common/dates/timeHelpers';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import type { IntervalIcon } from '@/feature/training/intervalWorkout/components/getWorkoutIntervalIcon';
import { ImagePlaceHolder } from '@/feature/training/intervalWorkout/components/ImagePlaceHolder';
import { Image } from '@/ui/images/Image';
import type { CachedSource } from '@/ui/images/ImageCache';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { LoopingVideo } from '@/ui/video/LoopingVideo';

type Props = {
  exerciseName: string;
  /** In seconds. */
  exerciseTime?: number;
  exerciseTarget?: string;
  /** The picture of the exercise. `icon` is used for items without a picture. */
  source?: CachedSource | null;
  icon?: IntervalIcon;
  /** The URL of the exercise's clip, shown if `showLoopVideo` is true. */
  uri?: string;
  showLoopVideo?: boolean;
  paused?: boolean;
};
const { NAME, TARGET, TIME } = TEST_ID.WORKOUT_INTERVAL.EXERCISE_PREVIEW;

const ComingUpNext = () => (
  <View style={styles.label}>
    <AnimatedLabel allowFontScaling={false} style={styles.labelText}>
      {strings.workoutInterval.comingNext}
    </AnimatedLabel>
  </View>
);

/** A preview of the next item. */
export const UpNextPreview = ({
  exerciseName,
  exerciseTime,
  exerciseTarget = '',
  source,
  icon,
  uri,
  showLoopVideo = false,
  paused,
}: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const hasLabel = icon?.iconName !== 'end' && !allowTotalRedesign;
  const picture = icon ? (
    <ImagePlaceHolder {...icon} size={hasLabel ? 26 : 40} />
  ) : (
    <Image resizeMode="cover" source={source} style={StyleSheet.absoluteFill} />
  );
  return (
    <View>
      {allowTotalRedesign && (
        <AnimatedLabel allowFontScaling={false} style={styles.heading} variant="h6">
          {strings.workoutInterval.comingNext}
        </AnimatedLabel>
      )}
      <View style={styles.row}>
        <View style={[styles.picture, allowTotalRedesign && styles.rounded]}>
          {showLoopVideo && uri ? (
            <LoopingVideo
              paused={paused}
              preview={picture}
              resizeMode="contain"
              style={StyleSheet.absoluteFill}
              uri={uri}
            />
          ) : (
            <>
              {picture}
              {hasLabel && <ComingUpNext />}
            </>
          )}
        </View>
        <View style={styles.texts}>
          <AnimatedLabel allowFontScaling={false} numberOfLines={1} style={styles.name} testID={getTestID(NAME)}>
            {exerciseName}
          </AnimatedLabel>
          {exerciseTarget !== '' && (
            <AnimatedLabel allowFontScaling={false} numberOfLines={1} style={styles.about} testID={getTestID(TARGET)}>
              {exerciseTarget}
            </AnimatedLabel>
          )}
          {!!exerciseTime && (
            <AnimatedLabel allowFontScaling={false} style={styles.about} testID={getTestID(TIME)}>
              {formatClockTime(exerciseTime)}
            </AnimatedLabel>
          )}
        </View>
      </View>
    </View>
  );
};

const { dark, infoText, photoWithOpacity, white } = colorTable.colors;

const styles = StyleSheet.create({
  heading: { paddingHorizontal: 16, paddingTop: 8, color: colors.neutral[500] },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8, paddingHorizontal: 16 },
  picture: { width: 104, height: 72, overflow: 'hidden', backgroundColor: colors.gray[400] },
  rounded: { borderRadius: 8 },
  texts: { flex: 1 },
  name: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: dark },
  about: { fontSize: 14, lineHeight: 20, fontVariant: ['tabular-nums'], color: infoText },
  // The label is at the bottom, so that it doesn't cover the icon in the middle.
  label: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'flex-end' },
  labelText: {
    fontSize: 16,
    fontWeight: '700',
    color: white,
    textShadowColor: photoWithOpacity,
    textShadowOffset: { width: 0, height: 0 },
    textShadowRadius: 8,
  },
});
