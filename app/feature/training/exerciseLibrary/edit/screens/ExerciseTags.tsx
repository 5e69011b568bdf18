/*
 * Shows the tag groups of the exercise in the editor and lets the user choose options in each. The
 * selection lives in the store and not in the screen: a press in the option list dispatches
 * `updateTag`, and the rows, the open list and the check for changes are derived again from the
 * result. With an id, Save sends the tags to the server, and Cancel goes through `useUnsaved`
 * first. Without an id, nothing is sent from here, and both header buttons just leave.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useStoredRecord } from '@/common/workflow/useStoredRecord';
import { tags as tagGroups } from '@/common/workouts/exerciseFilters';
import type { OptionGroup } from '@/common/workouts/options';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ExerciseFilter } from '@/feature/training/exerciseLibrary/components/ExerciseFilter';
import { FilterListItem } from '@/feature/training/exerciseLibrary/components/FilterListItem';
import {
  resetExercisesTags,
  saveExerciseTags,
  updateCurrentExercise,
  updateTag,
} from '@/feature/training/exerciseLibrary/edit/actions';
import { currentExercise } from '@/feature/training/exerciseLibrary/edit/selectors';
import { buildTagsArray, describeChosen, noTags } from '@/feature/training/exerciseLibrary/tags';
import type { ExerciseTagRecord } from '@/feature/training/exerciseLibrary/types';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { Card } from '@/ui/form/Card';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { useWayOut } from '@/ui/form/useWayOut';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText } from '@/ui/navbar/NavbarText';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

const { cancelHeader, options, saveHeader } = strings.manageExercise;

type TagGroup = OptionGroup & { type: keyof ExerciseTagRecord; chosen: string[] };

/** The tags of an exercise, by group. The tags of a new exercise stay in the editor until it is saved. */
export const ExerciseTags = ({ route: { params } }: ScreenProps<'ExerciseTags'>) => {
  // The id isn't used to look up the exercise. The tags come from whichever exercise is in the
  // editor, so that has to be the one with this id.
  const id = params?.id;
  const dispatch = useDispatch();
  const { tags, originalTags } = useAppSelector(currentExercise);
  const isZarvo = useAppSelector((state) => Group.zarvo(User.groupSettings(state, true)));
  const [openType, setOpenType] = useState<string>();
  // The key is the id, or "new" for an exercise without one, so each exercise has its own record.
  // The callback puts tags that were sent back into the editor.
  const { entries, isSaving, press } = useStoredRecord('exerciseTags', String(id ?? 'new'), tags, (sent) =>
    dispatch(updateCurrentExercise({ tags: sent })),
  );

  const groups = Object.entries(tagGroups(isZarvo)).map(([name, group]): TagGroup => {
    const type = name as keyof ExerciseTagRecord;
    // A group's tags can be a single value or a list. Wrapping and flattening gives a list either
    // way: 'a' becomes ['a'], and ['a', 'b'] stays the same.
    return { ...group, type, chosen: [tags[type]].flat() };
  });
  // Only the type is kept in state. Looking the group up on each render keeps the selected marks
  // in the open list up to date after `updateTag`.
  const open = groups.find(({ type }) => type === openType);

  const chosen = buildTagsArray(tags, isZarvo);
  // This compares text, so the order counts: ['a', 'b'] and ['b', 'a'] are different. While
  // `originalTags` is missing, the result is true.
  const isChanged = JSON.stringify(tags) !== JSON.stringify(originalTags);
  const leave = () => dispatch(navigateBack());
  // Leaving a new exercise's tags loses nothing, because they stay in the editor. So only an
  // exercise with an id can have unsaved changes here.
  const isUnsaved = id !== undefined && isChanged;
  const leaveForm = useUnsaved(() => isUnsaved, { entries });
  const cancel = () => leaveForm(leave);
  useWayOut(cancel, isUnsaved || open !== undefined);
  // Saves the tags. The screen stays open until the server has confirmed.
  const save = () => {
    // Without an id or a change there is nothing to send, so Done and Save close the screen at
    // once.
    if (id === undefined || !isChanged) return leave();
    // Sends the tags from before the edit along with the new ones. `noTags` stands in when the
    // original tags are missing.
    press(() => dispatch(saveExerciseTags(id, { seen: originalTags ?? noTags, edited: tags }, isZarvo)));
  };

  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          disabled: isSaving,
          headerTitle: options.tags.label,
          headerLeft:
            id === undefined ? (
              <BackButton onPress={leave} />
            ) : (
              <NavbarText onPress={cancel} testID={TEST_ID.NAV_BAR.CANCEL} text={cancelHeader} />
            ),
          headerRight: (
            <NavbarText
              onPress={save}
              testID={TEST_ID.NAV_BAR.DONE}
              text={id === undefined ? strings.dialogs.done : saveHeader}
              textWeight="700"
            />
          ),
        })}
      />
      <Card>
        <ScrollView contentContainerStyle={styles.rows}>
          {groups.map(({ type, title, value, chosen: values }) => (
            <View key={type}>
              <FilterListItem
                item={{ type, title, selectedLabel: describeChosen(value, values) }}
                onPress={() => setOpenType(type)}
              />
              <ListDivider offset={16} />
            </View>
          ))}
          {chosen.length > 0 && (
            <LinkButton
              linkButtonStyle={styles.clear}
              onPress={() => dispatch(resetExercisesTags())}
              text={options.tags.clear}
              textStyle={styles.clearText}
            />
          )}
        </ScrollView>
        <FullScreenLoader inProgress={isSaving} indicatorSize="small" />
      </Card>
      {open && (
        <ExerciseFilter
          onBack={() => setOpenType(undefined)}
          onPress={({ value }) => dispatch(updateTag(open.type, value, open.singleChoice))}
          options={open.value.map((option) => ({ ...option, selected: open.chosen.includes(option.value) }))}
          title={open.title}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  rows: { ...column, paddingBottom: 24 },
  clear: { marginTop: 24 },
  clearText: { fontSize: 16 },
});
