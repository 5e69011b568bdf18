import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { useHeading } from '@/common/navigation/headings';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useStoredRecord } from '@/common/workflow/useStoredRecord';
import { RECORD_TYPES } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  addNewExercise,
  resumeNewExercise,
  updateCurrentExercise,
} from '@/feature/training/exerciseLibrary/edit/actions';
import { ExerciseOptions } from '@/feature/training/exerciseLibrary/edit/components/ExerciseOptions';
import { ExerciseVideo } from '@/feature/training/exerciseLibrary/edit/components/ExerciseVideo';
import { MissingOptions } from '@/feature/training/exerciseLibrary/edit/components/MissingOptions';
import { currentExercise, newExercise } from '@/feature/training/exerciseLibrary/edit/selectors';
import type { EditedExercise } from '@/feature/training/exerciseLibrary/edit/types';
import { useExerciseVideo } from '@/feature/training/exerciseLibrary/edit/useExerciseVideo';
import { useOptionEditors } from '@/feature/training/exerciseLibrary/edit/useOptionEditors';
import { buildRecordTypesLabel, buildTagsArray } from '@/feature/training/exerciseLibrary/tags';
import { alert } from '@/platform/alert/alert';
import { useVideoMenu } from '@/ui/camera/useVideoMenu';
import { Card } from '@/ui/form/Card';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText } from '@/ui/navbar/NavbarText';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

const texts = strings.manageExercise;

/** The form for a new exercise of the business. Nothing is sent until the user saves it. */
export const AddExercise = () => {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const { allowTotalRedesign } = useFeatureFlags();
  const exercise = useAppSelector(newExercise);
  const isFocused = useIsFocused();
  const isCovered = useAppSelector((state) => currentExercise(state).id !== undefined);
  useEffect(() => {
    if (isFocused && isCovered) dispatch(resumeNewExercise());
  }, [dispatch, isFocused, isCovered]);
  const isZarvo = useAppSelector((state) => Group.zarvo(User.groupSettings(state, true)));
  const { name, description, recordType, fileInfo } = exercise;
  const update = (data: Partial<EditedExercise>) => dispatch(updateCurrentExercise(data));
  const { entries, isSaving, press } = useStoredRecord('newExercise', name, exercise, (sent) =>
    // If a save has failed, fill the form with the exercise that was sent. If the form was opened again with a new
    // video, keep the new video.
    update({ ...sent, fileInfo: fileInfo ?? sent.fileInfo }),
  );
  useHeading(name);

  const tags = buildTagsArray(exercise.tags, isZarvo);

  const { recorder, isPreparing, ...video } = useExerciseVideo((file) => update({ fileInfo: file }));
  const addVideo = useVideoMenu(video);
  const {
    overlay,
    isOpen,
    reopen: _,
    ...editors
  } = useOptionEditors({
    ...{ name, description, recordType },
    onChange: update,
    onPickType: (type) => update({ recordType: type }),
  });
  const openTags = () => dispatch(navigateTo('ExerciseTags', { id: undefined }));

  const save = () => {
    if (name.trim()) {
      press(() => dispatch(addNewExercise({ name, description, recordType, tags, fileInfo })));
      return;
    }
    alert.show({
      title: texts.emptyNameAlertTitle,
      message: texts.emptyNameAlertText,
      buttons: [{ text: texts.ok, onPress: editors.onPressName }],
    });
  };
  // Go back only if this screen is still in front. A pending save may have closed it while the user was answering the
  // question about unsaved changes.
  const leave = () => navigation.isFocused() && dispatch(navigateBack());
  const isEntered = Boolean(name || description || tags.length || fileInfo) || recordType !== RECORD_TYPES.STRENGTH;
  const leaveForm = useUnsaved(() => isEntered, { entries });
  const cancel = () => leaveForm(leave);

  return (
    <View style={styles.screen}>
      <BackHardwareHandler
        onBack={() => {
          cancel();
          return true;
        }}
      />
      <Header
        {...buildHeaderProps({
          disabled: isSaving,
          headerLeft: <NavbarText onPress={cancel} testID={TEST_ID.NAV_BAR.CANCEL} text={texts.cancelHeader} />,
          headerRight: (
            <NavbarText
              disabled={isPreparing}
              onPress={save}
              testID={TEST_ID.NAV_BAR.SAVE}
              text={texts.saveHeader}
              textWeight="700"
            />
          ),
        })}
      />
      <Card>
        <ExerciseVideo onAddVideo={addVideo} thumbnailUri={fileInfo?.previewUri} />
        <ExerciseOptions
          {...editors}
          editable
          footer={
            allowTotalRedesign && (
              <MissingOptions
                options={[
                  {
                    text: texts.options.instructions.add,
                    isMissing: !description,
                    onPress: editors.onPressInstructions,
                  },
                  { text: texts.options.tags.add, isMissing: !tags.length, onPress: openTags },
                ]}
              />
            )
          }
          instructions={description}
          name={name || texts.options.name.add}
          onPressTags={openTags}
          recordType={buildRecordTypesLabel(recordType)}
          tags={tags}
        />
        <FullScreenLoader inProgress={isSaving} indicatorSize="small" />
        <ProgressLayoutOverlay refreshing={isPreparing} />
      </Card>
      {overlay}
      {recorder}
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
