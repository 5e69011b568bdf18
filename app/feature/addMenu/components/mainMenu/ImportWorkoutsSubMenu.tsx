import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { SubMenuAnimatedContainer } from '@/feature/addMenu/components/mainMenu/SubMenuAnimatedContainer';
import { WorkoutRows } from '@/feature/addMenu/components/mainMenu/WorkoutRows';
import { isLibraryData } from '@/feature/addMenu/pageData';
import type { MenuPageProps } from '@/feature/addMenu/pages';
import { shownPage } from '@/feature/addMenu/selectors';
import { fetchLibrary } from '@/feature/workoutLibrary/actions';
import { LibraryView } from '@/feature/workoutLibrary/types';

/** The workouts of one library. */
export const ImportWorkoutsSubMenu = ({ menuLayout }: MenuPageProps) => {
  const dispatch = useDispatch();
  const data = useAppSelector(shownPage)?.data;
  const [view] = useState(isLibraryData(data) ? data.workoutType : LibraryView.Shared);
  const list = useAppSelector(({ workoutLibrary }) => workoutLibrary[view]);
  return (
    <SubMenuAnimatedContainer menuLayout={menuLayout}>
      <WorkoutRows list={list} load={(isMore) => dispatch(fetchLibrary(view, isMore))} />
    </SubMenuAnimatedContainer>
  );
};
