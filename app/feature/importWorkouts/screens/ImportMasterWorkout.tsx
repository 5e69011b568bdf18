import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  clearSearchMasterWorkoutList,
  fetchMoreDataForMasterWorkout,
  fetchWorkoutList,
  searchMasterWorkout,
} from '@/feature/importWorkouts/actions';
import { FolderList } from '@/feature/importWorkouts/components/FolderList';
import { FoundWorkouts } from '@/feature/importWorkouts/components/FoundWorkouts';
import { ImportScreen } from '@/feature/importWorkouts/components/ImportScreen';
import type { Folder } from '@/feature/importWorkouts/folders';
import { importScreenImages } from '@/feature/importWorkouts/images';
import type { LibraryName } from '@/feature/importWorkouts/types';

const texts = strings.videoWorkout;

/** Workouts of the business's library and of the trainer's own. */
export const ImportMasterWorkout = ({ route }: ScreenProps<'ImportMasterWorkout'>) => {
  const dispatch = useDispatch();
  const { workoutsByType, isFetchMore } = useAppSelector((state) => state.videoWorkout.importWorkout);
  const [phrase, setPhrase] = useState('');
  useEffect(() => () => void dispatch(clearSearchMasterWorkoutList()), [dispatch]);

  const search = (text: string) => {
    setPhrase(text);
    const workoutName = text.trim();
    dispatch(workoutName ? searchMasterWorkout({ workoutName }) : clearSearchMasterWorkoutList());
  };
  const makeFolder = (key: LibraryName, title: string): Folder => {
    const list = workoutsByType[key];
    return {
      key,
      title,
      icon: importScreenImages.folderIcon,
      emptyText: texts.noMasterWorkout,
      content: list && { workouts: list.workoutList, total: list.total },
      load: () => dispatch(fetchWorkoutList()),
      loadMore: () => dispatch(fetchMoreDataForMasterWorkout('masterWorkout', key)),
      isLoadingMore: isFetchMore,
    };
  };
  return (
    <ImportScreen onSearch={search} phrase={phrase} placeholder={texts.import.search} title={route.params.title}>
      {phrase.trim() ? (
        <FoundWorkouts phrase={phrase.trim()} />
      ) : (
        <FolderList
          defaultOpen
          folders={[makeFolder('shared', texts.import.sharedWorkouts), makeFolder('mine', texts.import.myWorkouts)]}
        />
      )}
    </ImportScreen>
  );
};
