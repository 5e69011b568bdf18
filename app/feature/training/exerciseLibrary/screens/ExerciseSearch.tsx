import { useCallback, useEffectEvent, useLayoutEffect, useMemo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { useIsFocused } from '@/common/navigation/navigationService';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import * as User from '@/common/user/selectors';
import { useWorkflowRoute } from '@/common/workflow/useWorkflowRoute';
import { sortBy as sortGroup } from '@/common/workouts/exerciseFilters';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getItemsByType } from '@/core/uploads/uploadQueueHelpers';
import { withUploaderSummary } from '@/feature/home/uploader/components/UploaderSummary';
import {
  loadMore,
  openEditExercise,
  searchExercises,
  updateFilter,
  updatePhrase,
} from '@/feature/training/exerciseLibrary/actions';
import { AddExerciseMenu } from '@/feature/training/exerciseLibrary/components/AddExerciseMenu';
import { AppliedFilters } from '@/feature/training/exerciseLibrary/components/AppliedFilters';
import { ExerciseList } from '@/feature/training/exerciseLibrary/components/ExerciseList';
import { ExerciseListItem } from '@/feature/training/exerciseLibrary/components/ExerciseListItem';
import { FilterButton } from '@/feature/training/exerciseLibrary/components/FilterButton';
import { exerciseImages, exerciseItemImages } from '@/feature/training/exerciseLibrary/images';
import {
  exerciseUploading,
  foundExercises,
  isFound,
  searchExercise,
} from '@/feature/training/exerciseLibrary/selectors';
import { Card } from '@/ui/form/Card';
import { KeyboardPadding } from '@/ui/inputs/keyboard/KeyboardPadding';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { SearchRow } from '@/ui/inputs/search/SearchRow';
import { HeaderDropDownMenu } from '@/ui/menus/header/HeaderDropDownMenu';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';

const texts = strings.manageExercise.library;

const SortMenu = () => {
  const dispatch = useDispatch();
  const tintColor = useTheme().appBar.button.text.color;
  const chosen = useAppSelector((state) => searchExercise(state).sortBy.sortBy);
  const orders = sortGroup.value.map(({ label, value }) => ({
    text: label,
    value,
    icon: value === chosen ? exerciseItemImages.checkMark : exerciseItemImages.nonSelectedDot,
  }));
  return (
    <HeaderDropDownMenu
      data={[{ data: orders }]}
      onPress={({ value }) => {
        dispatch(updateFilter('sortBy', 'sortBy', value, true));
        dispatch(searchExercises());
      }}
    >
      <Image accessibilityLabel={texts.sort} source={exerciseImages.sort} style={[styles.icon, { tintColor }]} />
    </HeaderDropDownMenu>
  );
};

const Library = () => {
  const dispatch = useDispatch();
  const library = useAppSelector(searchExercise);
  const { phrase, filters, sortBy, inProgress, loadMoreProgress } = library;
  const exercises = useAppSelector(foundExercises);
  const isBehind = useAppSelector((state) => searchExercise(state).isOutdated || !isFound(state));
  const isZarvo = useAppSelector((state) => Group.zarvo(User.groupSettings(state, true)));
  const allowAdd = useAppSelector(User.allowEditCustomExercise);
  const mediaSexPreference = useAppSelector(User.mediaSexPreference);
  const uploader = useAppSelector((state) => state.uploader);
  const findUpload = useMemo(
    () => exerciseUploading(getItemsByType(uploader, strings.manageExercise.videoType)),
    [uploader],
  );

  useWorkflowRoute('exercise_search_route');
  const isFocused = useIsFocused();
  const begin = useEffectEvent(() => {
    // Search again after a restart, because only the search text and filters were stored. Also search if the filters were
    // changed on another screen.
    if (isBehind && !inProgress) dispatch(searchExercises());
  });
  // Run before the first paint. Otherwise the screen would briefly look as if the search had failed.
  useLayoutEffect(() => {
    if (isFocused) begin();
  }, [isFocused]);

  const open = useCallback((id: number) => dispatch(openEditExercise({ id })), [dispatch]);
  return (
    <FeatureFlagAccessibility>
      <View style={styles.screen}>
        <Header
          {...buildHeaderProps({
            headerTitle: texts.title,
            headerLeft: <BackButton />,
            headerRight: (
              <>
                <SortMenu />
                <FilterButton />
              </>
            ),
          })}
        />
        <Card>
          <KeyboardPadding>
            <SearchRow>
              <SearchBar
                onChangeText={(text) => dispatch(updatePhrase(text))}
                placeholder={texts.search}
                returnKeyType="search"
                value={phrase}
              />
            </SearchRow>
            <AppliedFilters
              filters={filters}
              isZarvo={isZarvo}
              searchExercises={() => dispatch(searchExercises())}
              updateFilter={(...change) => dispatch(updateFilter(...change))}
            />
            <ExerciseList
              exercises={exercises ?? []}
              hasFailed={!inProgress && !exercises}
              inProgress={inProgress && !exercises}
              loadMoreProgress={loadMoreProgress}
              onEndReached={() => dispatch(loadMore())}
              onRetry={() => dispatch(searchExercises())}
              renderItem={(exercise) => (
                <ExerciseListItem
                  item={exercise}
                  mediaSexPreference={mediaSexPreference}
                  onPress={open}
                  upload={findUpload(exercise.id)}
                />
              )}
              titleOffset={80}
              search={JSON.stringify([phrase, filters, sortBy])}
            />
          </KeyboardPadding>
        </Card>
        {allowAdd && <AddExerciseMenu />}
      </View>
    </FeatureFlagAccessibility>
  );
};

/**
 * The library of exercises. Its search stays after the user leaves it. Videos that are recorded here are uploaded in the
 * background.
 */
export const ExerciseSearch = withUploaderSummary(Library);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  icon: { width: 24, height: 24, margin: 8 },
});
