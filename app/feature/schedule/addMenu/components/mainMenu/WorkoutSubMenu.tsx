/*
 * Finds the program's phase for the menu's day, then lists that phase's workouts under its name.
 * The program comes from the shown page's data, the phase from the program, and the list from the
 * phase. Without a phase, a placeholder appears and no workouts are requested.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { fetchMorePlanWorkouts, fetchTrainingPlanWorkouts } from '@/common/programs/actions';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { SubMenuAnimatedContainer } from '@/feature/schedule/addMenu/components/mainMenu/SubMenuAnimatedContainer';
import { useGetPhaseByDate, useGetWorkoutPlan } from '@/feature/schedule/addMenu/components/mainMenu/useWorkouts';
import { WorkoutRows } from '@/feature/schedule/addMenu/components/mainMenu/WorkoutRows';
import { isWorkoutDataType } from '@/feature/schedule/addMenu/pageData';
import { shownPage } from '@/feature/schedule/addMenu/selectors';
import type { MenuPageProps } from '@/feature/schedule/addMenu/types';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Lists the workouts of the training program's phase to which the selected day belongs. */
export const WorkoutSubMenu = ({ menuLayout }: MenuPageProps) => {
  const dispatch = useDispatch();
  const data = useAppSelector(shownPage)?.data;
  // Kept from the first render, so a later change of the shown page doesn't switch the program.
  // Data of another kind gives null.
  const [userProgramID] = useState(isWorkoutDataType(data) ? data.userProgramID : null);
  const phase = useGetPhaseByDate(userProgramID);
  const list = useGetWorkoutPlan(phase?.selectedPhaseID);
  // Takes the plan first and returns the function that `WorkoutRows` expects. The phase's id
  // serves as the plan's id.
  const load = (planID: number) => (isMore: boolean) =>
    dispatch(isMore ? fetchMorePlanWorkouts(planID) : fetchTrainingPlanWorkouts(planID));
  // `WorkoutRows` loads its first page only on mounting. The phase's id as `key` remounts it when
  // the phase changes, so the new phase gets loaded too.
  return (
    <SubMenuAnimatedContainer menuLayout={menuLayout}>
      {phase ? (
        <WorkoutRows
          header={<AnimatedLabel style={styles.phase}>{phase.phaseName}</AnimatedLabel>}
          key={phase.selectedPhaseID}
          list={list}
          load={load(phase.selectedPhaseID)}
        />
      ) : (
        <NullScreen type="plans" useDarkMode />
      )}
    </SubMenuAnimatedContainer>
  );
};

const styles = StyleSheet.create({
  phase: { paddingHorizontal: 16, paddingVertical: 8, color: colorTable.colors.gray18, fontSize: 15 },
});
