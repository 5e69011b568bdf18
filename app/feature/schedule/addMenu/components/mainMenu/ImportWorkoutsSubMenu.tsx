/*
 * Connects a library in the store to `WorkoutRows`. The data of the shown page selects the
 * library, and the same value picks the list to read and the library to fetch, so the two can't
 * differ.
 */
import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { SubMenuAnimatedContainer } from '@/feature/schedule/addMenu/components/mainMenu/SubMenuAnimatedContainer';
import { WorkoutRows } from '@/feature/schedule/addMenu/components/mainMenu/WorkoutRows';
import { isLibraryData } from '@/feature/schedule/addMenu/pageData';
import { shownPage } from '@/feature/schedule/addMenu/selectors';
import type { MenuPageProps } from '@/feature/schedule/addMenu/types';
import { fetchLibrary } from '@/feature/training/workoutLibrary/actions';
import { LibraryView } from '@/feature/training/workoutLibrary/types';

/** Lists the workouts of one library. */
export const ImportWorkoutsSubMenu = ({ menuLayout }: MenuPageProps) => {
  const dispatch = useDispatch();
  const data = useAppSelector(shownPage)?.data;
  // The value is fixed at the first render, so a later change of the shown page doesn't switch the
  // list. Data of another kind falls back to the shared library.
  const [view] = useState(isLibraryData(data) ? data.workoutType : LibraryView.Shared);
  const list = useAppSelector(({ workoutLibrary }) => workoutLibrary[view]);
  return (
    <SubMenuAnimatedContainer menuLayout={menuLayout}>
      <WorkoutRows list={list} load={(isMore) => dispatch(fetchLibrary(view, isMore))} />
    </SubMenuAnimatedContainer>
  );
};
