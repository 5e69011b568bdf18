/*
 * Lets the user open programs and their phases as nested folders and select workouts in them. The
 * library data comes from the `program` slice, and the screen itself keeps only the search text
 * and a flag. Each render turns the slice into folders, which carry the callbacks that dispatch
 * their requests. With a blank search text, the top level has two folders, for the shared programs
 * and the user's own. Otherwise the found programs are at the top level.
 */
import { useCallback, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import type { ScreenProps } from '@/common/navigation/types';
import { PlanType } from '@/common/programs/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  fetchMoreDataForMasterProgram,
  getPrograms,
  getTrainingPlanList,
  getWorkoutList,
  searchPrograms,
} from '@/feature/training/programs/library/actions';
import type { MasterPhase, MasterProgram } from '@/feature/training/programs/library/types';
import { FolderList } from '@/feature/training/workoutLibrary/importing/components/FolderList';
import { ImportScreen } from '@/feature/training/workoutLibrary/importing/components/ImportScreen';
import type { Folder } from '@/feature/training/workoutLibrary/importing/folders';
import { importScreenImages } from '@/feature/training/workoutLibrary/importing/images';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const texts = strings.videoWorkout;

/** The workouts of the business's programs, by phase. */
export const ImportMasterProgram = ({ route: { params } }: ScreenProps<'ImportMasterProgram'>) => {
  const dispatch = useDispatch();
  const library = useAppSelector(({ program }) => program);
  const [phrase, setPhrase] = useState('');
  // True from a change of the search text until the search starts. Until then, the results for the new text are
  // unknown.
  const [isTyping, setTyping] = useState(false);
  // Setting the state during rendering makes React render again before anything is shown. From
  // here on, `inProgress` keeps `isBusy` true instead of the flag. The condition is false in the
  // next render, so this doesn't loop.
  if (isTyping && library.inProgress) setTyping(false);
  const search = (text: string) => {
    setPhrase(text);
    // A text of only spaces counts as no search, as in `isSearching`, so the flag isn't set for
    // it. The action still gets the text as it was typed.
    setTyping(text.trim() !== '');
    dispatch(searchPrograms(text));
  };
  // Search again when this screen comes to the front, because the screen for the programs of groups stores its results in the
  // same place.
  const searchAgain = useEffectEvent(() => search(phrase));
  // The callback has to stay the same between renders, because a changed one would run again while
  // the screen has the focus. The effect event reads the latest `phrase` without being a
  // dependency.
  useFocusEffect(useCallback(() => searchAgain(), []));

  // The prefix in the key keeps a phase and a program with the same id apart: `phase 7` and
  // `program 7`.
  const toPhase = ({ id, name }: MasterPhase): Folder => {
    // If the list is missing or `null`, `content` gets that same value, which differs from a
    // loaded list without workouts.
    const list = library.workoutList[id];
    return {
      key: `phase ${id}`,
      title: name,
      icon: importScreenImages.clientTrainingPhase,
      emptyText: texts.noWorkoutFromTrainingPhase,
      content: list && { workouts: list.workoutList, total: list.total },
      load: () => dispatch(getWorkoutList(id)),
      loadMore: () => dispatch(fetchMoreDataForMasterProgram('masterProgram', id)),
    };
  };
  // `null` needs its own check, because `?.` would turn it into `undefined`. Phases of time off
  // get no folder: of three phases with one of them, two remain. If there are no others, `content`
  // is an empty array.
  const toProgram = ({ id, name }: MasterProgram): Folder => {
    const phases = library.trainingPlanList[id];
    return {
      key: `program ${id}`,
      title: name,
      icon: importScreenImages.programIcon,
      emptyText: texts.noWorkoutFromMasterProgram,
      content: phases === null ? null : phases?.filter(({ planType }) => planType !== PlanType.TimeOff).map(toPhase),
      load: () => dispatch(getTrainingPlanList(id)),
    };
  };
  // Both folders at the top level load with the same action, which takes no argument to tell them
  // apart.
  const toFolder = (key: string, title: string, programs?: MasterProgram[] | null): Folder => ({
    key,
    title,
    icon: importScreenImages.folderIcon,
    emptyText: texts.noMasterProgram,
    content: programs === null ? null : programs?.map(toProgram),
    load: () => dispatch(getPrograms()),
  });

  const { programs, searchedPrograms } = library;
  const isSearching = phrase.trim() !== '';
  // Without `isTyping`, empty results of the previous text would show the screen for no results
  // before the new search has started.
  const isBusy = isTyping || library.inProgress;
  return (
    <ImportScreen
      onSearch={search}
      phrase={phrase}
      placeholder={texts.import.searchPrograms}
      planID={params.planID}
      title={params.title}
    >
      {(choice) =>
        isSearching ? (
          <View style={styles.list}>
            {searchedPrograms.length || isBusy ? (
              <FolderList {...choice} folders={searchedPrograms.map(toProgram)} />
            ) : (
              <NullScreen type={NullScreen.Type.Search} />
            )}
            <FullScreenLoader inProgress={isTyping} overlayColor="white" />
          </View>
        ) : (
          <FolderList
            {...choice}
            defaultOpen
            folders={[
              toFolder('shared', strings.groups.sharedPrograms, programs.shared),
              toFolder('mine', strings.groups.myPrograms, programs.mine),
            ]}
          />
        )
      }
    </ImportScreen>
  );
};

const styles = StyleSheet.create({ list: { flex: 1 } });
