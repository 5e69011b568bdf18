/*
 * Shows two folders of workouts, or the search results as soon as there is a phrase. Both
 * libraries are fetched when the component mounts, and the folders are built from the store on
 * each render. The selection props are passed on unchanged, so a workout stays selected when the
 * view switches between folders and results.
 */
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchMoreDataForMasterWorkout, fetchWorkoutList } from '@/feature/training/workoutLibrary/importing/actions';
import { FolderList } from '@/feature/training/workoutLibrary/importing/components/FolderList';
import { FoundWorkouts } from '@/feature/training/workoutLibrary/importing/components/FoundWorkouts';
import type { Folder } from '@/feature/training/workoutLibrary/importing/folders';
import { importScreenImages } from '@/feature/training/workoutLibrary/importing/images';
import type { Choice, LibraryName } from '@/feature/training/workoutLibrary/importing/types';

const texts = strings.videoWorkout;

type Props = Choice & { phrase: string };

/** The workouts of the business's and the trainer's own library. With a search text, shows the results from both. */
export const LibraryWorkouts = ({ phrase, ...choice }: Props) => {
  const dispatch = useDispatch();
  // `void` makes the effect return undefined, because React would take another return value for a
  // cleanup function.
  useEffect(() => void dispatch(fetchWorkoutList()), [dispatch]);
  const { workoutsByType, isFetchMore } = useAppSelector((state) => state.videoWorkout.importWorkout);
  const makeFolder = (key: LibraryName, title: string): Folder => {
    // `undefined` while loading and `null` after an error both pass through `list &&` into
    // `content`, where the folder list tells them apart.
    const list = workoutsByType[key];
    return {
      key,
      title,
      icon: importScreenImages.folderIcon,
      emptyText: texts.noMasterWorkout,
      content: list && { workouts: list.workoutList, total: list.total },
      // A retry in one folder fetches both libraries, since the action takes no key.
      load: () => dispatch(fetchWorkoutList()),
      loadMore: () => dispatch(fetchMoreDataForMasterWorkout('masterWorkout', key)),
      isLoadingMore: isFetchMore,
    };
  };
  // A phrase of spaces only is trimmed to nothing and keeps the folders on screen.
  if (phrase.trim()) return <FoundWorkouts {...choice} phrase={phrase.trim()} />;
  return (
    <FolderList
      {...choice}
      defaultOpen
      folders={[makeFolder('shared', texts.import.sharedWorkouts), makeFolder('mine', texts.import.myWorkouts)]}
    />
  );
};
