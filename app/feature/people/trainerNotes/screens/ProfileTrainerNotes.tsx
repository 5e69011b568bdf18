import { Portal } from '@gorhom/portal';
import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { useCallback, useEffectEvent, useLayoutEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { useTheme } from '@/common/theme/theme';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  deleteTrainerNote,
  getFilteredNotes,
  getMoreTrainerNotes,
  getSearchedNotes,
  getTrainerNote,
  getTrainerNotes,
  openTrainerNoteFilter,
  resetNoteFilter,
  resetNoteSearch,
  saveTrainerNote,
} from '@/feature/people/trainerNotes/actions';
import { NoteHeader } from '@/feature/people/trainerNotes/components/NoteHeader';
import { NoteItem } from '@/feature/people/trainerNotes/components/NoteItem';
import * as Notes from '@/feature/people/trainerNotes/selectors';
import { noteType, type ShownNote } from '@/feature/people/trainerNotes/types';
import { useNoteEditor } from '@/feature/people/trainerNotes/useNoteEditor';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { Card } from '@/ui/form/Card';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { NoteEditor } from '@/ui/inputs/note/NoteEditor';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { SearchRow } from '@/ui/inputs/search/SearchRow';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';
import { PagedList } from '@/ui/list/PagedList';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NoContent } from '@/ui/loading/NoContent';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { filter: filterTexts, header, noneFound, noneFoundText, search } = strings.trainerNote;
const { actionOptions } = strings.allNotesStrings;

const nameOf = ({ createdBy }: Partial<ShownNote>) =>
  [createdBy?.firstName, createdBy?.lastName].filter(Boolean).join(' ');

/** The notes of staff about a client, or about one of the client's workouts. */
export const ProfileTrainerNotes = ({ route: { params } }: Pick<ScreenProps<'TrainerNotes'>, 'route'>) => {
  const { id: userID, attachTo, mode } = params;
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();
  const isFocused = useIsFocused();
  const { appBar } = useTheme();
  const { notes, total } = useAppSelector((state) => Notes.getShownList(state, userID));
  const isLoaded = useAppSelector((state) => Notes.isLoaded(state, userID));
  const failure = useAppSelector((state) => Notes.getFailure(state, userID));
  const isNarrowed = useAppSelector(Notes.isNarrowed);
  const filter = useAppSelector(Notes.getFilter);
  const workoutNote = useAppSelector((state) => Notes.getWorkoutNote(state, userID, attachTo));
  const searchTerm = useAppSelector((state) => state.notes.searchTerm);
  const isSingleNoteLoading = useAppSelector((state) => state.notes.isSingleNoteLoading[attachTo ?? 0] ?? false);
  const isLoading = useAppSelector((state) => state.notes.isLoading[userID] ?? false);
  const isAppending = useAppSelector((state) => state.notes.isAppending[userID] ?? false);
  /** The search term of this screen. Several such screens can be open, but the store has only one search. */
  const [term, setTerm] = useState('');
  const editor = useNoteEditor(userID);

  const refresh = () => {
    if (term) dispatch(getSearchedNotes(userID, attachTo, term));
    else if (filter) dispatch(getFilteredNotes(userID, attachTo, filter));
    else dispatch(getTrainerNotes(userID));
  };
  const loadWorkoutNote = () => {
    if (attachTo) dispatch(inPlace(getTrainerNote(userID, noteType.workout, attachTo)));
  };
  const begin = useEffectEvent(() => {
    dispatch(resetNoteSearch());
    if (filter && isLoaded) {
      dispatch(inPlace(getFilteredNotes(userID, attachTo, filter)));
    } else {
      // Removes the filter, because it was chosen for the last client.
      dispatch(resetNoteFilter());
      dispatch(inPlace(getTrainerNotes(userID)));
    }
    loadWorkoutNote();
  });
  useLayoutEffect(() => begin(), []);

  const loadMore = () => {
    if (notes.length >= total) return;
    dispatch(getMoreTrainerNotes(userID));
  };
  const find = (text: string) => {
    setTerm(text.trim());
    dispatch(getSearchedNotes(userID, attachTo, text.trim()));
  };
  const comeBack = useEffectEvent(() => {
    if (term !== searchTerm) find(term);
  });
  useFocusEffect(useCallback(() => comeBack(), []));

  /**
   * Returns the workout's id if the note belongs to the workout of this screen. Otherwise returns `null`, so that the
   * editor and the menu treat the note as a general one.
   */
  const targetOf = (note: Partial<ShownNote>) => (attachTo && note.attachTo === attachTo ? attachTo : null);
  const drawNote = (note: Partial<ShownNote>) => {
    const { id, content = '', injury = false } = note;
    const target = targetOf(note);
    const edit = () => editor.open({ noteID: id ?? null, content, attachTo: target, injury });
    const pin = () =>
      id &&
      dispatch(
        saveTrainerNote({
          noteID: id,
          userID,
          attachTo: target,
          content,
          injury: !injury,
          seen: { content, injury },
        }),
      );
    const remove = () => {
      if (id) dispatch(deleteTrainerNote(id, userID, target));
    };
    const openMenu = buildActionSheet(
      [
        { option: actionOptions.edit, action: edit },
        { option: actionOptions.pin, action: pin, hide: injury },
        { option: actionOptions.unpin, action: pin, hide: !injury },
        { option: actionOptions.delete, action: () => showDeleteAlert(remove) },
        { option: actionOptions.cancel },
      ],
      showActionSheetWithOptions,
    );
    return (
      <NoteItem
        attachData={note.attachData}
        creatorName={nameOf(note)}
        date={note.date}
        id={id}
        injury={injury}
        note={content}
        onOptionPress={openMenu}
        onPress={edit}
        type={note.type}
      />
    );
  };

  const hasWorkoutSection = attachTo !== undefined && !searchTerm;
  const shown = hasWorkoutSection
    ? notes.filter(({ id, attachTo: workout }) => (id === undefined || id !== workoutNote?.id) && workout !== attachTo)
    : notes;
  const chosen = filter && filterTexts[filter as keyof typeof filterTexts];
  const openFilter = () => dispatch(openTrainerNoteFilter(userID, attachTo));
  const title = searchTerm ? header.searchResults : header.mostRecentFirst;

  const drawEmpty = () => {
    if (!isLoaded) return isLoading ? null : <NoContent onRetry={refresh} status={failure} />;
    if (isNarrowed) return <NullScreen text={noneFoundText} title={noneFound} type={NullScreen.Type.Search} />;
    const { TrainerNotes, WorkoutNotes } = NullScreen.Type;
    return <NullScreen type={hasWorkoutSection && workoutNote ? WorkoutNotes : TrainerNotes} />;
  };
  return (
    <View style={[styles.screen, { backgroundColor: appBar.backgroundColor }]}>
      <NoteHeader mode={mode} onFilterNote={openFilter} openEditor={() => editor.open()} />
      <Card>
        <SearchRow>
          <SearchBar accessibilityLabel={search} onChangeText={find} placeholder={search} />
        </SearchRow>
        <KeyboardAvoidingContainer>
          <PagedList
            contentContainerStyle={{ flexGrow: 1 }}
            data={shown}
            ItemSeparatorComponent={ListDivider}
            keyExtractor={({ id, date }) => String(id ?? date)}
            ListEmptyComponent={drawEmpty()}
            ListFooterComponent={
              <>
                {shown.length > 0 && <ListDivider />}
                {isAppending && <ActivityIndicator style={styles.more} />}
              </>
            }
            ListHeaderComponent={
              <>
                {hasWorkoutSection && (
                  <View>
                    <ListSection title={header.workoutNote} />
                    {workoutNote === undefined && !isSingleNoteLoading ? (
                      <View style={styles.failure}>
                        <NoContent onRetry={loadWorkoutNote} size="small" status={failure} />
                      </View>
                    ) : (
                      drawNote(workoutNote ?? { type: noteType.workout, attachTo })
                    )}
                    <FullScreenLoader inProgress={isSingleNoteLoading} indicatorSize="small" />
                  </View>
                )}
                <ListSection
                  action={chosen ? { text: chosen, onPress: openFilter } : undefined}
                  title={hasWorkoutSection ? header.otherNotes : title}
                />
              </>
            }
            loaded={notes}
            onNextPage={loadMore}
            refreshControl={<RefreshTintedControl onRefresh={refresh} refreshing={isLoading} />}
            renderItem={({ item }) => drawNote(item)}
          />
          <FullScreenLoader inProgress={isLoading} />
        </KeyboardAvoidingContainer>
      </Card>
      {editor.edited && isFocused && (
        <Portal>
          <NoteEditor
            animate
            closeNoteEditor={editor.close}
            isFlagged={editor.edited.injury}
            isUnsaved={editor.isChanged}
            key={editor.key}
            onChangeText={editor.write}
            saveNote={editor.save}
            showFlag
            toggleFlag={editor.toggleFlag}
            value={editor.edited.content}
          />
        </Portal>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  failure: { minHeight: 64, justifyContent: 'center', paddingHorizontal: 16 },
  more: { paddingVertical: 24 },
});
