import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { formatMenuAddTitle, isToday } from '@/common/dates/dayTitles';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { useOpenedDay } from '@/common/today/useOpenedDay';
import * as User from '@/common/user/selectors';
import { isVideoReady } from '@/common/video/videoHelpers';
import { useForgetOnLeave } from '@/common/workflow/useForgetOnLeave';
import { WorkoutType } from '@/common/workouts/types';
import { ERRORS } from '@/core/requests/errorType';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { TalkingHeadPosition } from '@/feature/community/chatHead/components/TalkingHeadPosition';
import { DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';
import { openExerciseDetails } from '@/feature/training/exerciseDetails/actions';
import { removeDailyWorkoutList } from '@/feature/training/workoutDef/actions';
import { VideoWorkoutPreview } from '@/feature/training/workoutDef/components/VideoWorkoutPreview';
import { WorkoutPreview } from '@/feature/training/workoutDef/components/WorkoutPreview';
import { WorkoutTypeView } from '@/feature/training/workoutDef/components/WorkoutTypeView';
import {
  countUpcoming,
  getPlanDays,
  getPlannedDays,
  getScheduledDates,
  isBoundToPlan,
} from '@/feature/training/workoutDef/selectors';
import { useWorkoutDef } from '@/feature/training/workoutDef/useWorkoutDef';
import { useWorkoutDefMenu } from '@/feature/training/workoutDef/useWorkoutDefMenu';
import { FROM, MODES } from '@/feature/training/workoutTracker/types';
import { Hideable } from '@/platform/hideable/Hideable';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { PrimaryContainer } from '@/ui/buttons/PrimaryContainer';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { Card } from '@/ui/form/Card';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NoContent } from '@/ui/loading/NoContent';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { NavbarIcon } from '@/ui/navbar/NavbarIcon';
import { NavbarText } from '@/ui/navbar/NavbarText';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';

const texts = strings.trackerStrings;
const { nullScrEntryDeletedText, nullScrEntryDeletedTitle } = strings.workoutDef;

const leftovers = [removeDailyWorkoutList()];

/** Shows the template of a workout, with the actions to schedule, start or change it. */
export function WorkoutDef({ route: { params } }: ScreenProps<'WorkoutDef'>) {
  const { workoutId, mode = MODES.NORMAL, from, messageID, qlUsageInfo, userProgramID, dates: picked = [] } = params;
  const day = useOpenedDay(picked[0] ?? '');
  const dates = picked.length === 1 ? [day] : picked;
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const definition = useWorkoutDef({ ...params, dates });
  const { workout, planId, error, isLoading } = definition;
  const openMenu = useWorkoutDefMenu(definition);
  /**
   * The scheduled days at the time when the date picker opened. If other users add days later, the workout stays on them,
   * because this user hasn't seen them.
   */
  const [seen, setSeen] = useState<readonly string[]>();
  const isPicking = seen !== undefined;

  const isTrainer = useAppSelector((state) => User.isTrainer(state));
  const userAge = useAppSelector(User.age);
  const mediaSexPreference = useAppSelector(User.mediaSexPreference);
  const isZarvo = useAppSelector((state) => Group.zarvo(User.groupSettings(state)));
  const isPlanning = useAppSelector((state) => state.scheduledWorkouts.isLoading[workoutId] ?? false);
  const upcoming = useAppSelector((state) => countUpcoming(getPlannedDays(state, workoutId)));
  const { enabledDates, disabledDates } = useAppSelector((state) => getScheduledDates(state, workoutId));
  const planDays = useAppSelector((state) => getPlanDays(state, planId));
  const isBound = useAppSelector((state) => isBoundToPlan(state, userProgramID));

  const trackOpened = useEffectEvent(() => {
    dispatch(qlUsageThrowEvent(EVENT_ACTION.WORKOUT_PREVIEW_OPEN, { type: workout?.type ?? '', ...qlUsageInfo }));
  });
  useEffect(() => trackOpened(), []);
  useForgetOnLeave(RouteNames.WorkoutDef, leftovers);
  const openDetails = useCallback((id: number) => dispatch(openExerciseDetails(id)), [dispatch]);

  const isFromMenu = from === FROM.FROM_PLUS_MENU;
  const isVideo = workout?.type === WorkoutType.WorkoutVideo;
  const pick = () => setSeen(enabledDates);
  const close = () => setSeen(undefined);
  const handleBack = () => {
    if (isPicking) close();
    return isPicking;
  };

  const drawActions = () => {
    if (error || mode !== MODES.NORMAL) return null;
    return (
      <>
        {allowTotalRedesign ? (
          <NavbarIcon accessibilityLabel={texts.scheduleButton} icon={icons.falCalendarPlus} onPress={pick} />
        ) : (
          <NavbarText onPress={pick} text={texts.scheduleButton} />
        )}
        {isTrainer && !userProgramID && <MoreButton onPress={openMenu} />}
      </>
    );
  };

  const drawPreview = () => {
    if (isLoading) return null;
    if (!workout || error) {
      const gone = <NullScreen text={nullScrEntryDeletedText} title={nullScrEntryDeletedTitle} type="data" />;
      return <NoContent gone={gone} onRetry={definition.reload} status={error ?? ERRORS.ENTRY_DELETED} />;
    }
    const isForToday = isFromMenu && !isVideo && dates.length === 1 && isToday(dates[0]);
    const kind = isForToday ? (
      <WorkoutTypeView onPress={definition.start} text={texts.startNowButton} type={workout.type} />
    ) : (
      <WorkoutTypeView onPress={pick} text={strings.workoutDef.upcoming(upcoming)} type={workout.type} />
    );
    if (isVideo) {
      return (
        <VideoWorkoutPreview messageID={messageID} workout={workout}>
          {kind}
        </VideoWorkoutPreview>
      );
    }
    return (
      <WorkoutPreview
        isZarvo={isZarvo}
        mediaSexPreference={mediaSexPreference}
        messageID={messageID}
        onOpenDetails={openDetails}
        userAge={userAge}
        workout={workout}
      >
        {kind}
      </WorkoutPreview>
    );
  };

  /** Returns the main button. Trainers can preview a video workout before they schedule it. Clients start it. */
  const getMainAction = (): { text: string; onPress: () => void } | undefined => {
    if (!workout || error || isLoading) return undefined;
    if (isFromMenu) return { text: `${texts.addTo} ${formatMenuAddTitle(dates)}`, onPress: definition.addToDays };
    if (isVideo && !isVideoReady(workout.media)) return undefined;
    if (isVideo && isTrainer) {
      return mode === MODES.START_ONLY ? undefined : { text: texts.previewButton, onPress: definition.playVideo };
    }
    const text = allowTotalRedesign ? texts.startWorkout : texts.trackButton;
    return mode === MODES.DISPLAY_ONLY ? undefined : { text, onPress: definition.start };
  };
  const main = getMainAction();

  return (
    <FeatureFlagAccessibility>
      <Hideable isHidden={isPicking} style={styles.screen}>
        <BackHardwareHandler onBack={handleBack} />
        <Header
          {...buildHeaderProps({
            allowFontScaling: false,
            disabled: isLoading,
            headerLeft: <BackButton close={!isFromMenu} />,
            headerRight: drawActions(),
          })}
        />
        <Card>
          {drawPreview()}
          {main && (
            <PrimaryContainer>
              <TalkingHeadPosition />
              {allowTotalRedesign ? (
                <XolStyledButton {...main} />
              ) : (
                <PrimaryButton {...main} text={isFromMenu ? main.text : main.text.toUpperCase()} />
              )}
            </PrimaryContainer>
          )}
          <FullScreenLoader inProgress={isLoading || isPlanning} />
        </Card>
      </Hideable>
      <CalendarPicker
        dates={enabledDates}
        disabledDates={disabledDates}
        disableDatePickerDateSelectable={isBound && planDays.length > 0}
        mode={DATE_PICKER_MODE.pick}
        onDatesPicked={(days) => {
          close();
          definition.schedule(days, seen ?? []);
        }}
        onRequestClose={close}
        openCurrentDate
        requireDate={false}
        selectableDates={planDays}
        title={strings.datePicker.title}
        visible={isPicking}
      />
    </FeatureFlagAccessibility>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
});
