import { type ReactNode, useCallback, useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useStore } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import { navigateBack } from '@/common/navigation/actions';
import { useIsFocused } from '@/common/navigation/navigationService';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useWorkflowRoute } from '@/common/workflow/useWorkflowRoute';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  openEditExercise,
  openNewExercise,
  searchExercises,
  updateFilter,
} from '@/feature/training/exerciseLibrary/actions';
import { AppliedFilters } from '@/feature/training/exerciseLibrary/components/AppliedFilters';
import { ExerciseList } from '@/feature/training/exerciseLibrary/components/ExerciseList';
import { FilterButton } from '@/feature/training/exerciseLibrary/components/FilterButton';
import { PickedExercises } from '@/feature/training/exerciseLibrary/components/PickedExercises';
import { SearchItem } from '@/feature/training/exerciseLibrary/components/SearchItem';
import { knownSearch, searchExercise as library } from '@/feature/training/exerciseLibrary/selectors';
import {
  clearSearchData,
  insertSearchData,
  searchExercise,
  selectSearchExercise,
  workoutBuilderSearchLoadMore,
} from '@/feature/training/workoutBuilder/actions';
import { workoutTrackerEdit } from '@/feature/training/workoutTracker/actions';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { Card } from '@/ui/form/Card';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { KeyboardPadding } from '@/ui/inputs/keyboard/KeyboardPadding';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { column } from '@/ui/screen/screenSize';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';

const { dialogs, manageExercise: texts, workoutBuilder } = strings;

type HeaderProps = { onBack: () => void; onDone: () => void; singleChoice: boolean };

const ScreenHeader = ({ onBack, onDone, singleChoice }: HeaderProps) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const title = allowTotalRedesign ? texts.addExercises : texts.inserting;
  const done = allowTotalRedesign ? texts.add : dialogs.done;
  return (
    <Header
      {...buildHeaderProps({
        headerTitle: singleChoice ? texts.substitute : title,
        headerLeft: <NavbarText onPress={onBack} testID={TEST_ID.NAV_BAR.CANCEL} text={dialogs.cancel} />,
        headerRight: (
          <PrimaryText onPress={onDone} testID={TEST_ID.NAV_BAR.DONE} text={singleChoice ? dialogs.done : done} />
        ),
      })}
    />
  );
};

/** The row below the header, with the search field and the filter button. */
const SearchRow = ({ children }: { children: ReactNode }) => (
  <View style={styles.search}>
    <View style={styles.field}>{children}</View>
    <FilterButton color={colorTable.colors.dark} />
  </View>
);

/** Selects exercises from the library, for the workout that is being built or tracked. */
export const SearchBuilderExercises = ({ route: { params } }: ScreenProps<'SearchBuilderExercises'>) => {
  const { isTracker, singleChoice = false, substituteExId, workoutId, exerciseExId } = params ?? {};
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  const { allowTotalRedesign } = useFeatureFlags();
  const search = useAppSelector((state) => state.workoutBuilder.search);
  const exerciseCache = useAppSelector((state) => state.workoutBuilder.exerciseCache);
  const { filters, sortBy } = useAppSelector(library);
  const isZarvo = useAppSelector((state) => Group.zarvo(User.groupSettings(state, true)));
  const allowAdd = useAppSelector(User.allowEditCustomExercise);
  const mediaSexPreference = useAppSelector(User.mediaSexPreference);
  const { data, selected, inProgress = false, loadMore = false, fetchStatus } = search;
  useWorkflowRoute('builder_search_route');

  const hasFailed = !inProgress && fetchStatus === Status.Error;
  // `params.phrase` is only the initial search text. If the user deletes it, it must not come back.
  const isNew = data === null && !inProgress && !hasFailed;
  const phrase = (isNew && search.phrase === '' && params?.phrase) || search.phrase;
  const isKnown = useAppSelector((state) => knownSearch(state, search.phrase) !== undefined);
  const begin = useEffectEvent(() => dispatch(searchExercise(phrase)));
  const isFocused = useIsFocused();
  useEffect(() => {
    // Start the search when the screen opens. Start it again if another workout builder in front of this screen has
    // cleared the results.
    if (isFocused && isNew) begin();
  }, [isFocused, isNew]);

  // A single exercise is quickly selected again. Reads the selection from the store, because "Done" clears it and closes the
  // screen before the next render.
  const leaveFor = useUnsaved(() => getState().workoutBuilder.search.selected.length > 1, {
    onLeave: () => dispatch(clearSearchData()),
  });
  const onBack = () =>
    leaveFor(() => {
      dispatch(navigateBack());
      dispatch(clearSearchData());
    });
  const onDone = () =>
    dispatch(isTracker ? workoutTrackerEdit(workoutId, exerciseExId, singleChoice) : insertSearchData());
  const onSelect = useCallback(
    (id: number) => dispatch(selectSearchExercise(id, singleChoice)),
    [dispatch, singleChoice],
  );
  const onOpen = useCallback(
    (id: number) =>
      dispatch(openEditExercise({ id, selectable: id !== substituteExId, singleChoice, workoutId, exerciseExId })),
    [dispatch, singleChoice, substituteExId, workoutId, exerciseExId],
  );
  const create = {
    text: texts.library.create,
    onPress: () => dispatch(openNewExercise(phrase.trim())),
  };
  const hint = workoutBuilder.searchForExerciseHint;
  return (
    <FeatureFlagAccessibility>
      <View style={styles.screen}>
        <BackHardwareHandler
          onBack={() => {
            onBack();
            return true;
          }}
        />
        <ScreenHeader onBack={onBack} onDone={onDone} singleChoice={singleChoice} />
        <Card>
          <KeyboardPadding>
            <SearchRow>
              <SearchBar
                accessibilityLabel={hint}
                onChangeText={(text) => dispatch(searchExercise(text))}
                placeholder={allowTotalRedesign ? hint : undefined}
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
            {!singleChoice && (
              <PickedExercises exercises={selected.flatMap((id) => exerciseCache[id] ?? [])} onRemove={onSelect} />
            )}
            {allowAdd && !!data?.length && (
              <View style={styles.create}>
                <LinkButton {...create} />
              </View>
            )}
            <ExerciseList
              action={allowAdd ? create : undefined}
              exercises={data ?? []}
              gap={allowTotalRedesign ? 12 : undefined}
              hasFailed={hasFailed}
              inProgress={(inProgress && !isKnown) || isNew}
              loadMoreProgress={loadMore}
              onEndReached={() => dispatch(workoutBuilderSearchLoadMore())}
              onRetry={() => dispatch(searchExercise(search.phrase))}
              renderItem={(exercise) => (
                <SearchItem
                  disabled={exercise.id === substituteExId}
                  exercise={exercise}
                  mediaSexPreference={mediaSexPreference}
                  onOpen={onOpen}
                  onSelect={onSelect}
                  selected={selected.includes(exercise.id)}
                  singleChoice={singleChoice}
                />
              )}
              titleOffset={118}
              search={JSON.stringify([search.phrase, filters, sortBy])}
            />
          </KeyboardPadding>
        </Card>
      </View>
    </FeatureFlagAccessibility>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    ...column,
    paddingLeft: 16,
    paddingRight: 8,
    paddingVertical: 8,
  },
  field: { flex: 1 },
  create: {
    alignItems: 'flex-start',
    ...column,
    paddingHorizontal: 16,
    paddingBottom: 4,
  },
});
