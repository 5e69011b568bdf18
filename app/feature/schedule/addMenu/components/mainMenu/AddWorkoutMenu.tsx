/*
 * Lists the places a workout can come from and leads on to the next page of the menu. Two fixed
 * rows stand above one row for each program. Mounting the page asks for fresh programs, and the
 * rows are drawn from whatever the hook holds at that moment, so programs that are already loaded
 * show without waiting. Progress and error views appear only while there are no programs at all.
 */
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { Status } from '@/core/requests/fetchStatus';
import { strings } from '@/core/strings/strings';
import { submenuOpen } from '@/feature/schedule/addMenu/actions';
import { SubMenuAnimatedContainer } from '@/feature/schedule/addMenu/components/mainMenu/SubMenuAnimatedContainer';
import { SubMenuRow } from '@/feature/schedule/addMenu/components/mainMenu/SubMenuRow';
import { NEW_WORKOUT, useSubWorkoutPress } from '@/feature/schedule/addMenu/components/mainMenu/useSubWorkoutPress';
import { useGetUserPrograms } from '@/feature/schedule/addMenu/components/mainMenu/useWorkouts';
import { addMenuImages } from '@/feature/schedule/addMenu/images';
import { MENU_TYPE, type MenuPageProps } from '@/feature/schedule/addMenu/types';
import { refreshProgramsAndPhases } from '@/feature/training/programs/actions';
import { ProgressLayoutWithChildren } from '@/ui/loading/ProgressLayoutWithChildren';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { ScrollView } from '@/ui/screen/ScrollView';

const { blue2, green3, lightBlue } = colorTable.colors;

/** The sources of a workout: a new workout, a library, or the user's programs. */
export const AddWorkoutMenu = ({ menuLayout }: MenuPageProps) => {
  const dispatch = useDispatch();
  // Missing programs and an empty list are different states: an empty list counts as loaded, so it
  // shows just the two fixed rows, with neither progress nor an error.
  const { data: programs, status } = useGetUserPrograms();
  const openWorkout = useSubWorkoutPress();
  // Used by the pull gesture and by the retry button of the error view, so both send the same
  // request as the first load.
  const load = () => dispatch(refreshProgramsAndPhases(true));
  // Loads once per mount, because the dispatch function stays the same between renders.
  useEffect(() => {
    dispatch(refreshProgramsAndPhases(true));
  }, [dispatch]);

  // The layout shows progress only for a first load; a refresh leaves the known programs in place,
  // and so does a failed one. The pull control is passed a constant false, so it doesn't follow
  // the status. The import row's ID is also the page it opens. A program without a `userProgramID`
  // passes null instead of undefined to the submenu.
  return (
    <SubMenuAnimatedContainer menuLayout={menuLayout}>
      <ProgressLayoutWithChildren refreshing={!programs && status?.status === Status.Refreshing}>
        <ScrollView refreshControl={<RefreshTintedControl onRefresh={load} refreshing={false} />}>
          <SubMenuRow
            circleColor={green3}
            icon={addMenuImages.workoutBuilder}
            id={NEW_WORKOUT}
            onPress={openWorkout}
            text={strings.addMenu.buildWorkout}
          />
          <SubMenuRow
            circleColor={blue2}
            icon={addMenuImages.importFrom}
            id={MENU_TYPE.IMPORT_MASTER_WORKOUTS}
            onPress={(page) => dispatch(submenuOpen(page))}
            text={strings.addMenu.importWorkout}
          />
          {programs?.map(({ id, name, userProgramID = null }) => (
            <SubMenuRow
              circleColor={lightBlue}
              icon={addMenuImages.plans}
              id={id}
              key={id}
              onPress={() => dispatch(submenuOpen(MENU_TYPE.WORKOUT_SUB_MENU, { userProgramID }))}
              text={name}
            />
          ))}
          {!programs && status?.status === Status.Error && (
            <NullScreen onRetry={load} size={NullScreen.Size.Medium} type="somethingWentWrong" useDarkMode />
          )}
        </ScrollView>
      </ProgressLayoutWithChildren>
    </SubMenuAnimatedContainer>
  );
};
