import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import { useHeading } from '@/common/navigation/headings';
import type { ScreenProps } from '@/common/navigation/types';
import { useNoSwipe } from '@/common/navigation/useNoSwipe';
import { useWhileLeaving } from '@/common/navigation/useWhileLeaving';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useWorkflowRoute } from '@/common/workflow/useWorkflowRoute';
import type { RecordType } from '@/common/workouts/types';
import { getConnectivityInfo } from '@/core/connectivity/selectors';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  getExercise,
  openEditTags,
  refreshExercise,
  sendExerciseVideo,
} from '@/feature/training/exerciseLibrary/edit/actions';
import { ExerciseOptions } from '@/feature/training/exerciseLibrary/edit/components/ExerciseOptions';
import { MissingOptions } from '@/feature/training/exerciseLibrary/edit/components/MissingOptions';
import { MoreMenu } from '@/feature/training/exerciseLibrary/edit/components/MoreMenu';
import { OwnVideo } from '@/feature/training/exerciseLibrary/edit/components/OwnVideo';
import { SelectItem } from '@/feature/training/exerciseLibrary/edit/components/SelectItem';
import { currentExercise, inProgressById, isVideoProcessing } from '@/feature/training/exerciseLibrary/edit/selectors';
import { useExerciseChange } from '@/feature/training/exerciseLibrary/edit/useExerciseChange';
import { useExerciseVideo } from '@/feature/training/exerciseLibrary/edit/useExerciseVideo';
import { useOptionEditors } from '@/feature/training/exerciseLibrary/edit/useOptionEditors';
import { isExerciseEditable } from '@/feature/training/exerciseLibrary/selectors';
import { buildRecordTypesLabel, buildTagsArray } from '@/feature/training/exerciseLibrary/tags';
import { useVideoMenu } from '@/ui/camera/useVideoMenu';
import { Card } from '@/ui/form/Card';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';

const { options: texts } = strings.manageExercise;
/**
 * How often to check whether the server has processed the video, in milliseconds. The server also sends an event, but it may
 * get lost.
 */
const PAUSE = 5000;

/**
 * Returns the exercise with this id. Loads it again if another screen has replaced it, because the editor's state
 * contains only one exercise at a time.
 */
const useExercise = (id: number, inProgress: boolean) => {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const exercise = useAppSelector(currentExercise);
  const isOwn = exercise.id === id;

  const takeOver = useEffectEvent(() => {
    if (!isOwn) dispatch(inPlace(getExercise(id)));
    // Reload the exercise, because the stored one may be outdated after a restart.
    else if (!inProgress) dispatch(refreshExercise(id));
  });
  useEffect(() => {
    if (isFocused) takeOver();
  }, [isFocused]);

  const isWaiting = isFocused && isOwn && isVideoProcessing(exercise);
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setInterval(() => dispatch(refreshExercise(id)), PAUSE);
    return () => clearInterval(timer);
  }, [dispatch, id, isWaiting]);

  const shown = useWhileLeaving(isOwn && exercise.originalTags ? exercise : undefined);
  return shown?.originalTags && { ...shown, id, savedTags: shown.originalTags };
};

/** An exercise of the library. Users with the right to change it do so here, and each change is saved at once. */
export const ExerciseEdit = (props: ScreenProps<'ExerciseEdit'>) => <Editor key={props.route.params.id} {...props} />;

const Editor = ({ route: { params } }: ScreenProps<'ExerciseEdit'>) => {
  const { id } = params;
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const isConnected = useAppSelector(getConnectivityInfo);
  const inProgress = useAppSelector((state) => inProgressById(state, id));
  const exercise = useExercise(id, inProgress);
  const isZarvo = useAppSelector((state) => Group.zarvo(User.groupSettings(state, true)));
  const mayEdit = useAppSelector(User.allowEditCustomExercise);
  const editable = exercise !== undefined && mayEdit && isExerciseEditable(exercise, id);
  useWorkflowRoute(`exercise_edit_route_${id}`);

  const save = useExerciseChange(id, (refused) => reopen(refused));
  const { name = '', description = '', recordType = 'strength' } = exercise ?? {};
  useHeading(name);
  const tags = buildTagsArray(exercise?.savedTags ?? {}, isZarvo);

  const { recorder, isPreparing, ...video } = useExerciseVideo((file) => dispatch(sendExerciseVideo(file, id)), {
    outlivesScreen: true,
  });
  const addVideo = useVideoMenu(video);

  const [pickedType, setPickedType] = useState<RecordType>();
  const { overlay, isOpen, reopen, ...editors } = useOptionEditors({
    ...{ id, name, description, recordType: pickedType ?? recordType },
    onChange: save,
    onPickType: setPickedType,
    onCloseTypes: () => {
      setPickedType(undefined);
      if (pickedType && pickedType !== recordType) save({ recordType: pickedType });
    },
  });
  // While an editor is open, disable the swipe gesture. It would close the whole screen and lose the user's input.
  useNoSwipe(isOpen);
  const openTags = () => dispatch(openEditTags(id));

  return (
    <FeatureFlagAccessibility>
      <View style={styles.screen}>
        <Header
          {...buildHeaderProps({
            disabled: inProgress,
            // While an editor is open, disable the back button. It would close the whole screen and lose the user's input.
            headerLeft: <BackButton disabled={isOpen} />,
            headerRight: (
              <>
                <SelectItem {...params} />
                {editable && <MoreMenu exercise={exercise} onReplaceVideo={addVideo} />}
              </>
            ),
          })}
        />
        <Card>
          {exercise && (
            <>
              <OwnVideo editable={editable} exercise={exercise} onAddVideo={addVideo} />
              <ExerciseOptions
                {...editors}
                editable={editable}
                footer={
                  editable &&
                  allowTotalRedesign && (
                    <MissingOptions
                      options={[
                        {
                          text: texts.instructions.add,
                          isMissing: !description,
                          onPress: editors.onPressInstructions,
                        },
                        { text: texts.tags.add, isMissing: !tags.length, onPress: openTags },
                      ]}
                    />
                  )
                }
                instructions={description}
                name={name}
                onPressTags={openTags}
                recordType={buildRecordTypesLabel(recordType)}
                tags={tags}
              />
            </>
          )}
          {!exercise && !inProgress && (
            <NullScreen
              onRetry={() => dispatch(getExercise(id))}
              type={isConnected ? NullScreen.Type.SomethingWentWrong : NullScreen.Type.Connection}
            />
          )}
          <FullScreenLoader inProgress={inProgress} indicatorSize="small" />
          <ProgressLayoutOverlay refreshing={isPreparing} />
        </Card>
        {overlay}
        {recorder}
      </View>
    </FeatureFlagAccessibility>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
