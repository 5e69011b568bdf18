import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as Units from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { getActivityIcon } from '@/common/workouts/cardioImages';
import { getTargetDetailData } from '@/common/workouts/cardioTargets';
import { workoutStatus } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ItemCommentsButton } from '@/feature/community/comments/components/ItemCommentsButton';
import { closeCardio, startWorkout, updateTargetDetail } from '@/feature/training/cardio/actions';
import { History } from '@/feature/training/cardio/components/History';
import { Info } from '@/feature/training/cardio/components/info/Info';
import { Results } from '@/feature/training/cardio/components/Results';
import { cardioEntries } from '@/feature/training/cardio/selectors';
import type { DailyCardio } from '@/feature/training/cardio/types';
import { useCardioMenu } from '@/feature/training/cardio/useCardioMenu';
import { openExerciseDetails } from '@/feature/training/exerciseDetails/actions';
import { Hideable } from '@/platform/hideable/Hideable';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { Card } from '@/ui/form/Card';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { Loadable } from '@/ui/loading/Loadable';
import { useEntry } from '@/ui/loading/useEntry';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { navbarImages } from '@/ui/navbar/images';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { CardioTarget } from '@/ui/pickers/target/CardioTarget';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { ScrollView } from '@/ui/screen/ScrollView';
import { BreakPoint, column } from '@/ui/screen/screenSize';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';

const PADDING = 16;

/** The details of an activity in the calendar: its target or results, and all actions. */
export function Cardio({ route: { params } }: ScreenProps<'Cardio'>) {
  const { id } = params;
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const { entry, inProgress, title, outcome } = useEntry(cardioEntries, params);
  const units = useAppSelector(Units.units);
  const userAge = useAppSelector(User.age);
  const isTrainer = useAppSelector(User.isTrainer);
  const window = useWindowDimensions();
  const [isChoosingTarget, setChoosingTarget] = useState(false);

  const enterStats = () =>
    dispatch(navigateTo(RouteNames.CardioInputsData, { id, title }, `${RouteNames.CardioInputsData}_${id}`));
  const changeTarget = () => setChoosingTarget(true);
  const { openMenu, picker } = useCardioMenu(entry, { editStats: enterStats, changeTarget });
  const close = () => dispatch(closeCardio());
  const handleBack = () => {
    if (isChoosingTarget) setChoosingTarget(false);
    else if (picker?.visible) picker.onRequestClose();
    else close();
    return true;
  };

  const isScheduled = entry?.status === workoutStatus.scheduled;

  const drawActions = () =>
    entry && (
      <>
        <NavbarItem
          accessibilityLabel={strings.graphView.open}
          icon={navbarImages.regularGraph}
          onPress={() => dispatch(openExerciseDetails(entry.exerciseID))}
        />
        {!isScheduled && <ItemCommentsButton attachTo={id} loaded={entry.numberOfComments} type="dailyWorkout" />}
        <MoreButton onPress={openMenu} />
      </>
    );

  const drawBody = (shown: DailyCardio) => {
    const { date, exerciseID, name, status, targetDetail } = shown;
    const target = targetDetail
      ? getTargetDetailData({ stats: targetDetail, unitDistance: units.unitDistance, exerciseID, userAge })
      : undefined;
    const start = () => dispatch(startWorkout(id, title, status));
    const Button = allowTotalRedesign ? XolStyledButton : PrimaryButton;
    return (
      <ScrollView contentContainerStyle={styles.content}>
        <Info
          exerciseImage={getActivityIcon(exerciseID)}
          isCompleted={!isScheduled}
          openTargetDetailOverlay={isScheduled ? changeTarget : undefined}
          targetDetail={target}
          title={name}
        />
        {isScheduled ? (
          <View style={styles.actions}>
            <Button onPress={start} text={allowTotalRedesign ? strings.cardio.startNow : strings.cardio.startButton} />
            <LinkButton onPress={enterStats} text={strings.cardio.markAsComplete} textStyle={styles.link} />
          </View>
        ) : (
          <Results entry={shown} onEnter={enterStats} />
        )}
        {/* Reload the best results when the status changes, because the new results can be among them. */}
        <History
          key={status}
          date={date}
          exerciseID={exerciseID}
          width={Math.min(window.width, BreakPoint.LG) - 2 * PADDING}
        />
      </ScrollView>
    );
  };

  return (
    <FeatureFlagAccessibility>
      <Hideable isHidden={!!picker?.visible} style={styles.screen}>
        <BackHardwareHandler onBack={handleBack} />
        <Header
          {...buildHeaderProps({
            disabled: inProgress,
            headerTitle: title,
            headerLeft: <CloseButton onPress={close} />,
            headerRight: drawActions(),
          })}
        />
        <Card>
          <Loadable data={entry} {...outcome}>
            {drawBody}
          </Loadable>
          <FullScreenLoader inProgress={inProgress} />
        </Card>
        {entry && (
          <CardioTarget
            exerciseID={entry.exerciseID}
            isTrainer={isTrainer}
            onApply={(target) => {
              setChoosingTarget(false);
              dispatch(updateTargetDetail(id, target));
            }}
            onClose={() => setChoosingTarget(false)}
            targetDetail={entry.targetDetail}
            title={strings.cardio.targetTitle}
            units={units}
            visible={isChoosingTarget}
          />
        )}
      </Hideable>
      {picker && <CalendarPicker {...picker} />}
    </FeatureFlagAccessibility>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    gap: 24,
    ...column,
    paddingTop: 32,
    paddingBottom: 48,
    paddingHorizontal: PADDING,
  },
  actions: { alignItems: 'center', gap: 20 },
  link: { fontSize: 16, fontWeight: '400' },
});
