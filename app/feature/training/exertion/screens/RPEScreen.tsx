import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { WorkoutType } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { rpeCancel, rpeDone } from '@/feature/training/exertion/actions';
import { ExertionComment } from '@/feature/training/exertion/components/ExertionComment';
import { getRPELevel, HIGHEST_RATING } from '@/feature/training/exertion/rpe';
import type { Exertion } from '@/feature/training/exertion/types';
import { useAnnouncement } from '@/platform/screenReader/useAnnouncement';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { showDiscardAlert } from '@/ui/dialogs/alertDialogs';
import { useForm } from '@/ui/form/useForm';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { useKeyboardIsUp } from '@/ui/inputs/keyboard/useKeyboardIsUp';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { Foot } from '@/ui/screen/Foot';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import { Slider } from '@/ui/slider/Slider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';
import { NumericLabel } from '@/ui/text/NumericLabel';

const { discardWorkout, done, outOf, rating: ratingLabel, title } = strings.exertion;
const unrated: Exertion = { value: 1, comment: '' };

/** Asks a client how hard a workout was, before it is saved. The entries survive a kill of the app. */
export const RPEScreen = ({ route: { params } }: ScreenProps<'RPE'>) => {
  const { attachTo, data } = params;
  const dispatch = useDispatch();
  const isKeyboardUp = useKeyboardIsUp();
  // True if the workout's time would be lost when the user leaves this screen. This happens after a video workout,
  // because the player that measured the time is already closed.
  const isOnlyHere = data.workoutType === WorkoutType.WorkoutVideo && Boolean(data.duration);
  const { held, hold, isSaving, press, leave } = useForm('rpe', attachTo, unrated, {
    isChanged: ({ value, comment }) => isOnlyHere || value !== unrated.value || comment !== '',
    ask: (goOn) => showDiscardAlert(goOn, isOnlyHere ? discardWorkout : undefined),
    close: () => dispatch(rpeCancel()),
  });
  const { value, comment } = held;
  useAnnouncement(`${value} ${outOf(HIGHEST_RATING)}, ${getRPELevel(value)}`);
  return (
    <FeatureFlagAccessibility>
      <View style={styles.screen}>
        <Header
          {...buildHeaderProps({
            headerTitle: data.data.dailyWorkouts[0]?.name,
            headerLeft: <BackButton onPress={leave} />,
          })}
        />
        <KeyboardAvoidingContainer>
          <ScrollView contentContainerStyle={styles.content}>
            <AnimatedLabel accessibilityRole="header" style={styles.title}>
              {title}
            </AnimatedLabel>
            <View accessibilityLiveRegion="polite" style={styles.level}>
              <View style={styles.rating}>
                <NumericLabel style={[styles.number, { color: levelColors[value - 1] }]}>{value}</NumericLabel>
                <NumericLabel style={styles.highest}>{outOf(HIGHEST_RATING)}</NumericLabel>
              </View>
              <AnimatedLabel style={styles.name}>{getRPELevel(value).toUpperCase()}</AnimatedLabel>
            </View>
            <Slider
              accessibilityLabel={ratingLabel}
              maximumValue={HIGHEST_RATING}
              minimumTrackTintColor={levelColors[value - 1]}
              minimumValue={1}
              onValueChange={(chosen) => hold({ value: chosen })}
              step={1}
              style={styles.slider}
              value={value}
            />
            <ExertionComment
              comment={comment}
              isKeyboardUp={isKeyboardUp}
              onChange={(typed) => hold({ comment: typed })}
            />
          </ScrollView>
          {!isKeyboardUp && (
            <Foot style={styles.bottom}>
              <StyledButton
                buttonStyle={styles.done}
                onPress={() => press(() => dispatch(rpeDone({ attachTo, value, comment: comment.trim(), data })))}
                text={done}
              />
            </Foot>
          )}
          <FullScreenLoader inProgress={isSaving} />
        </KeyboardAvoidingContainer>
        <HideTalkingHead />
      </View>
    </FeatureFlagAccessibility>
  );
};

const { blue2, dark, gray1, green5, orange3, pink, red1, settingsBackground } = colorTable.colors;
/** The colours of the ratings, from easy to hard. Two ratings share a colour. */
const levelColors = [blue2, blue2, green5, green5, orange3, orange3, pink, pink, red1, red1];

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: settingsBackground },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    ...column,
    padding: 24,
  },
  title: { fontSize: 24, fontWeight: 'bold', textAlign: 'center', color: dark },
  level: { alignItems: 'center', marginTop: 40 },
  rating: { flexDirection: 'row', alignItems: 'baseline' },
  number: { fontSize: 80, fontWeight: 'bold', lineHeight: 92 },
  highest: { fontSize: 24, color: gray1 },
  name: { fontSize: 17, fontWeight: 'bold', textAlign: 'center', color: dark },
  slider: { alignSelf: 'stretch', height: 40, marginVertical: 32 },
  bottom: { alignItems: 'center', paddingHorizontal: 24, paddingBottom: 24 },
  done: { width: '100%', maxWidth: 480, minHeight: 48 },
});
