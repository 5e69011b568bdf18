import { Keyboard, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as Units from '@/common/units/units';
import { cardioWithWatchStats } from '@/common/watch/cardioWithWatchStats';
import { AppleWatchModule } from '@/common/watch/watchStats';
import { cardioStats, formatUnitsByExercise } from '@/common/workouts/cardioDistances';
import { getActivityIcon } from '@/common/workouts/cardioImages';
import { workoutStatus } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { deleteCommentsToBeSent } from '@/feature/community/comments/actions';
import { ItemCommentsButton } from '@/feature/community/comments/components/ItemCommentsButton';
import { getCommentsToBeSentList } from '@/feature/community/comments/selectors';
import { saveInputData, storeLastCardioActivities } from '@/feature/training/cardio/actions';
import { Info } from '@/feature/training/cardio/components/info/Info';
import { Form } from '@/feature/training/cardio/components/inputs/Form';
import { cardioEntries } from '@/feature/training/cardio/selectors';
import type { DailyCardio } from '@/feature/training/cardio/types';
import { useCardioForm } from '@/feature/training/cardio/useCardioForm';
import { useCardioMenu } from '@/feature/training/cardio/useCardioMenu';
import { openExerciseDetails } from '@/feature/training/exerciseDetails/actions';
import { Hideable } from '@/platform/hideable/Hideable';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { showDiscardAlert, unableToSaveAlert } from '@/ui/dialogs/alertDialogs';
import { Card } from '@/ui/form/Card';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { isServerTimeLimitValid } from '@/ui/inputs/inputValidators';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { useKeyboardIsUp } from '@/ui/inputs/keyboard/useKeyboardIsUp';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { Loadable } from '@/ui/loading/Loadable';
import { useEntry } from '@/ui/loading/useEntry';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { navbarImages } from '@/ui/navbar/images';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

const { navbar } = strings;
const UNKNOWN: Partial<DailyCardio> & { exerciseID: number } = { exerciseID: 0 };

/** The form to enter and change the results of an activity. It also opens with the time of the stopwatch. */
export function CardioInputsData({ route: { params } }: ScreenProps<'CardioInputsData'>) {
  const { id } = params;
  const dispatch = useDispatch();
  const { entry, inProgress: isLoading, outcome } = useEntry(cardioEntries, params);
  const units = useAppSelector(Units.units);
  const isKeyboardUp = useKeyboardIsUp();

  const watchStats = AppleWatchModule.getWatchStats(id);
  const shown = cardioWithWatchStats(cardioStats(entry ?? UNKNOWN, units), watchStats);
  const { activeCalories, avgHeartRate, calories, distance, exerciseID, level, speed } = shown;
  const form = useCardioForm(params, { exerciseID, time: entry?.time, distance, level, speed, calories });
  const { entries, initialTime, isSaving, press, timed } = form;
  const inProgress = isLoading || isSaving;
  const { openMenu, picker } = useCardioMenu(entry);

  const measured = { activeCalories, avgHeartRate, maxHeartRate: shown.maxHeartRate };
  const isScheduled = entry?.status === workoutStatus.scheduled;
  const canSkip = isScheduled && !isSaving;
  const waiting = useAppSelector(getCommentsToBeSentList(id));
  const giveUp = () => {
    AppleWatchModule.setWatchStats(id);
    dispatch(deleteCommentsToBeSent(id));
  };
  const leaveForm = useUnsaved(() => form.isDirty || waiting.length > 0, { entries, onLeave: giveUp });
  const cancel = () =>
    leaveForm(() => {
      // While a save is pending, keep the input, because the form opens again if the save fails.
      if (!isSaving) giveUp();
      dispatch(navigateBack());
    });
  const handleBack = () => {
    if (picker?.visible) picker.onRequestClose();
    else cancel();
    return true;
  };

  const save = () => {
    if (isKeyboardUp) return Keyboard.dismiss();
    const { time, isValid, isTimeTyped, typed } = form;
    if (!isValid || !isServerTimeLimitValid(time)) return unableToSaveAlert();
    // Send only the values that this user has changed, because another user may have changed the others.
    const isTimeNew = isTimeTyped || isScheduled || timed.time;
    const data = {
      distance: typed('distance') ?? (watchStats && distance),
      level: typed('level') ?? (watchStats && level),
      speed: typed('speed') ?? (watchStats && speed),
      calories: typed('calories') ?? (watchStats && calories),
      ...(watchStats && measured),
      ...(isTimeNew && { ...timed, time, workDuration: time }),
      status: 'tracked' as const,
    };
    press(() => dispatch(saveInputData(id, data)));
    dispatch(storeLastCardioActivities(Number(id)));
  };
  /** Saves only the time and the values that the watch has measured. */
  const skip = () => {
    if (isKeyboardUp) return Keyboard.dismiss();
    if (!isServerTimeLimitValid(initialTime)) return unableToSaveAlert();
    const time = { ...timed, time: initialTime, workDuration: initialTime };
    const data = { ...(watchStats && { ...measured, calories }), ...time, status: 'tracked' as const };
    const goOn = () => press(() => dispatch(saveInputData(id, data)));
    if (form.isChanged) showDiscardAlert(goOn);
    else goOn();
  };

  const drawActions = () =>
    entry && (
      <>
        <NavbarItem
          accessibilityLabel={strings.graphView.open}
          icon={navbarImages.regularGraph}
          onPress={() => dispatch(openExerciseDetails(exerciseID))}
        />
        <ItemCommentsButton attachTo={id} loaded={entry.numberOfComments} type="dailyWorkout" />
        <NavbarItem accessibilityLabel={strings.moreMenu.moreOptions} icon={navbarImages.more} onPress={openMenu} />
        {/*
         * The key makes "Done" and "Save" two separate buttons. Otherwise a second press on "Done", which closes the keyboard,
         * could already press "Save".
         */}
        <PrimaryText key={String(isKeyboardUp)} onPress={save} text={isKeyboardUp ? navbar.done : navbar.save} />
      </>
    );

  return (
    <>
      <Hideable isHidden={!!picker?.visible} style={styles.screen}>
        <BackHardwareHandler onBack={handleBack} />
        <Header
          {...buildHeaderProps({
            disabled: inProgress,
            // This screen doesn't show its title. The message about unsaved changes uses the title to name the form.
            headerTitle: entry?.name,
            hideCenter: true,
            headerLeft: (
              <NavbarText
                // Disable "Skip" while loading, because it saves the activity as completed. Another button was at this
                // place before, and a second press on that button could press "Skip" by accident.
                disableInteraction={canSkip && isLoading}
                onPress={canSkip ? skip : cancel}
                text={canSkip ? navbar.skip : navbar.cancel}
              />
            ),
            headerRight: drawActions(),
          })}
        />
        <Card>
          <Loadable data={entry} {...outcome}>
            {({ name }) => (
              <KeyboardAvoidingContainer>
                <ScrollView contentContainerStyle={styles.content}>
                  <Info exerciseImage={getActivityIcon(exerciseID)} title={name} />
                  <Form
                    exerciseID={exerciseID}
                    onChange={form.change}
                    texts={form.texts}
                    unitDistance={formatUnitsByExercise(units, exerciseID).unitDistance}
                    unitSpeed={Units.shortText(units.unitDistance)}
                  />
                </ScrollView>
              </KeyboardAvoidingContainer>
            )}
          </Loadable>
          <FullScreenLoader inProgress={inProgress} />
        </Card>
        <HideTalkingHead />
      </Hideable>
      {picker && <CalendarPicker {...picker} />}
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  content: {
    gap: 32,
    ...column,
    paddingVertical: 32,
    paddingHorizontal: 16,
  },
});
