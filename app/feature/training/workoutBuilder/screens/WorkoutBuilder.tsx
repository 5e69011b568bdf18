import { useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { type ScreenProps, TRANSITION_TYPES } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useStoredRecord } from '@/common/workflow/useStoredRecord';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { DEFAULT_ROUNDS } from '@/common/workouts/groups';
import { type BuilderItem, WorkoutType } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { openEditExercise } from '@/feature/training/exerciseLibrary/actions';
import {
  addRest,
  deleteSelectedExercises,
  groupSelectedExercises,
  moveBuilderExercise,
  selectBuilderExercise,
  ungroupSuperset,
  updateWorkoutBuilderInstructions,
  workoutBuilderData,
  workoutBuilderSave,
} from '@/feature/training/workoutBuilder/actions';
import { BuilderControls } from '@/feature/training/workoutBuilder/components/BuilderControls';
import { BuilderRow } from '@/feature/training/workoutBuilder/components/BuilderRow';
import { ControlButton } from '@/feature/training/workoutBuilder/components/ControlButton';
import { RowMover } from '@/feature/training/workoutBuilder/components/DragHandle';
import { Instructions } from '@/feature/training/workoutBuilder/components/Instructions';
import { Rounds } from '@/feature/training/workoutBuilder/components/Rounds';
import { type EditedValue, RowEditors } from '@/feature/training/workoutBuilder/components/RowEditors';
import { buildGrouping, type RowEvent } from '@/feature/training/workoutBuilder/rowButtons';
import { isSet, splitSelectedExercises } from '@/feature/training/workoutBuilder/rows';
import { BuilderMode, type BuiltWorkout } from '@/feature/training/workoutBuilder/types';
import { useBuiltWorkout } from '@/feature/training/workoutBuilder/useBuiltWorkout';
import { alert } from '@/platform/alert/alert';
import { Card } from '@/ui/form/Card';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { GUIDE_WORKOUT_BUILDER } from '@/ui/guide/types/names';
import { useGuide } from '@/ui/guide/useGuide';
import { NoteEditor } from '@/ui/inputs/note/NoteEditor';
import { ReorderList } from '@/ui/list/draggable/ReorderList';
import { ListDivider } from '@/ui/list/ListDivider';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { EditorHeader } from '@/ui/navbar/EditorHeader';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { column } from '@/ui/screen/screenSize';

const texts = strings.workoutBuilder;
const { dividerColor, dividerColorNext } = colorTable.workoutBuilder;

/** The open editor. It is stored, so that it survives a kill of the app. */
type Opened = {
  editor: EditedValue | null;
  itemId: string | null;
};
const nothing: Opened = { editor: null, itemId: null };

const slide = { transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } };
const keyOf = ({ listTrackingId }: BuilderItem) => listTrackingId;
const hasExercise = (rows: readonly BuilderItem[]): boolean =>
  rows.some((row) => (isSet(row) ? hasExercise(row.exercises) : row.type === 'exercise'));
const findItem = (rows: readonly BuilderItem[], id: string | null) =>
  rows.flatMap((row) => (isSet(row) ? [row, ...row.exercises] : [row])).find((row) => keyOf(row) === id);

const isEdited = ({ mode }: BuiltWorkout) => mode !== BuilderMode.NewWorkoutDef && mode !== BuilderMode.NewFreestyle;

/** Returns a key that identifies the workout in the builder. A new workout has no id, so its days or its name identify it. */
const idOf = ({ mode, type, name, trainingPlanID, dates = [name], originalData, trackedID }: BuiltWorkout) => {
  const known = originalData?.id ?? trackedID;
  return [mode, ...(known ? [known] : [type, trainingPlanID, ...dates])].join('_');
};

type Props = ScreenProps<'WorkoutBuilder'> & { workout: BuiltWorkout };

const Builder = ({ route: { key, params }, workout }: Props) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const isTrainer = useAppSelector(User.isTrainer);
  const userID = useAppSelector(User.id);
  /** The height of the floating chat button that clients see. It covers the end of the list. */
  const headHeight = useAppSelector((state) => (User.isClient(state) && state.talkingHeadVisibility.height) || 0);
  const userAge = useAppSelector(User.age);
  const mediaSexPreference = useAppSelector(User.mediaSexPreference);
  const viewer = useMemo(() => ({ userAge, mediaSexPreference }), [userAge, mediaSexPreference]);
  const [{ editor, itemId }, hold] = useWorkflow('workout_builder', key, nothing);

  const { data, selected, instructions, written, rounds } = workout;
  const { entries, isSaving, press } = useStoredRecord('builtWorkout', `${idOf(workout)}_${userID}`, workout, (sent) =>
    dispatch(workoutBuilderData({ workout: sent })),
  );
  const type = workout.type ?? WorkoutType.WorkoutRegular;
  const isMovable = data.length > 1;
  const list = useGuide(isMovable ? GUIDE_WORKOUT_BUILDER : undefined, ({ y }) => ({
    x: 200,
    y: y + 60,
    width: 1,
    height: 1,
  }));

  const closeEditor = () => hold({ editor: null });
  const write = (text: string | null) => dispatch(workoutBuilderData({ workout: { written: text } }));
  // `workoutId: undefined` opens a new search. Without it, the navigation could return to the search for a workout in
  // the tracker, which may still be open behind this screen.
  const openSearch = () => dispatch(navigateTo(RouteNames.SearchBuilderExercises, { workoutId: undefined, ...slide }));

  const ask = (goOn: () => void) =>
    alert.show({
      title: texts.closeAlert.title(isEdited(workout)),
      message: texts.closeAlert.description,
      buttons: [
        { text: texts.closeAlert.cancel, style: 'cancel' },
        { text: texts.closeAlert.delete, style: 'destructive', onPress: goOn },
      ],
      cancelable: false,
    });
  useUnsaved(() => data.length > 0 || Boolean(instructions || written), { ask, entries });
  const goBack = () => dispatch(navigateBack());
  // While the workout is being saved, leaving doesn't discard it, so no question is needed.
  const leave = () => (isSaving ? goBack() : ask(goBack));
  const save = () => {
    press(() => dispatch(workoutBuilderSave()));
    const isTracked = workout.mode === BuilderMode.LocalState;
    const event = isTracked ? EVENT_ACTION.WORKOUT_TRACKER_EDIT : EVENT_ACTION.WORKOUT_PREVIEW_EDIT;
    dispatch(qlUsageThrowEvent(event, params?.qlUsageInfo));
  };

  const answer = useCallback(
    ({ item, actionType }: RowEvent) => {
      if (actionType === 'select') dispatch(selectBuilderExercise(keyOf(item)));
      else if (actionType === 'ungroup') dispatch(ungroupSuperset(keyOf(item)));
      else if (actionType !== 'openExercise') hold({ editor: actionType, itemId: keyOf(item) });
      else if (!isSet(item)) dispatch(openEditExercise({ id: item.exercise.id }));
    },
    [dispatch, hold],
  );
  const renderItem = useCallback(
    ({ item, index, drag }: { item: BuilderItem; index: number; drag: () => void }) => (
      <RowMover
        value={{
          pickUp: drag,
          moveBy: (places) => data[index + places] && dispatch(moveBuilderExercise(index, index + places)),
        }}
      >
        <BuilderRow
          dividerColor={isSet(item) && data.filter(isSet).indexOf(item) % 2 ? dividerColorNext : dividerColor}
          item={item}
          onPress={answer}
          selected={selected.includes(keyOf(item))}
          viewer={viewer}
          workoutType={type}
        />
      </RowMover>
    ),
    [answer, data, dispatch, selected, type, viewer],
  );

  const grouping = buildGrouping(type, splitSelectedExercises(data, selected).exercises);
  return (
    <View style={styles.screen}>
      <BackHardwareHandler
        onBack={() => {
          leave();
          return true;
        }}
      />
      <EditorHeader disabled={isSaving || !hasExercise(data)} onBack={leave} onSave={save} title={workout.name} />
      <View style={styles.screen}>
        <Card>
          <View style={styles.width}>
            <Instructions onEdit={isTrainer ? () => write(instructions ?? '') : undefined} text={instructions} />
            {type === WorkoutType.WorkoutCircuit && (
              <Rounds onPress={() => hold({ editor: 'rounds', itemId: null })} rounds={rounds ?? DEFAULT_ROUNDS} />
            )}
          </View>
          <View collapsable={false} ref={list} style={styles.list}>
            <ReorderList
              contentContainerStyle={[
                styles.width,
                styles.rows,
                allowTotalRedesign && styles.apart,
                { paddingBottom: headHeight + 16 },
              ]}
              data={data}
              ItemSeparatorComponent={allowTotalRedesign ? Gap : ListDivider}
              keyExtractor={keyOf}
              ListEmptyComponent={<NullScreen onRetry={openSearch} type={NullScreen.Type.Exercise} />}
              onMove={(_, { from, to }) => dispatch(moveBuilderExercise(from, to))}
              renderItem={renderItem}
            />
          </View>
        </Card>
        <BuilderControls>
          <ControlButton
            disabled={!selected.length}
            onPress={() => dispatch(deleteSelectedExercises())}
            type="delete"
          />
          {grouping.superset !== undefined && (
            <ControlButton
              disabled={!grouping.superset}
              onPress={() => dispatch(groupSelectedExercises('superset'))}
              type="superset"
            />
          )}
          {grouping.circuit !== undefined && (
            <ControlButton
              disabled={!grouping.circuit}
              onPress={() => dispatch(groupSelectedExercises('circuit'))}
              type="circuit"
            />
          )}
          <ControlButton onPress={openSearch} type="insert" />
          <ControlButton onPress={() => dispatch(addRest(workout.restRowTime))} type="addRest" />
        </BuilderControls>
        <FullScreenLoader inProgress={isSaving} />
      </View>
      <RowEditors
        edited={editor ?? undefined}
        item={findItem(data, itemId)}
        onClose={closeEditor}
        rounds={rounds}
        type={type}
      />
      {typeof written === 'string' && (
        <NoteEditor
          animate
          closeNoteEditor={() => write(null)}
          isUnsaved={written !== (instructions ?? '')}
          onChangeText={write}
          placeholder={texts.instructionsPlaceholder}
          saveNote={(saved) => {
            write(null);
            dispatch(updateWorkoutBuilderInstructions(saved));
          }}
          title={texts.instructions}
          validator={() => true}
          value={written}
        />
      )}
    </View>
  );
};

const Gap = () => <View style={styles.gap} />;

/** The editor for a workout's exercises, rests and groups. */
export const WorkoutBuilder = (props: ScreenProps<'WorkoutBuilder'>) => {
  const workout = useBuiltWorkout();
  return workout ? <Builder key={idOf(workout)} {...props} workout={workout} /> : null;
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  list: { flex: 1 },
  width: column,
  rows: { flexGrow: 1 },
  apart: { paddingTop: 12 },
  gap: { height: 12 },
});
