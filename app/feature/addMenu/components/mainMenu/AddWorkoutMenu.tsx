import { ScrollView } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { submenuOpen } from '@/feature/addMenu/actions';
import { SubMenuAnimatedContainer } from '@/feature/addMenu/components/mainMenu/SubMenuAnimatedContainer';
import { SubMenuRow } from '@/feature/addMenu/components/mainMenu/SubMenuRow';
import { NEW_WORKOUT, useSubWorkoutPress } from '@/feature/addMenu/components/mainMenu/useSubWorkoutPress';
import { useGetUserPrograms } from '@/feature/addMenu/components/mainMenu/useWorkouts';
import { addMenuImages } from '@/feature/addMenu/images';
import type { MenuPageProps } from '@/feature/addMenu/pages';
import { MENU_TYPE } from '@/feature/addMenu/types';

const { blue2, green3, lightBlue } = colorTable.colors;

/** Where a workout can come from: the user's programs, a library, or the user's own hand. */
export const AddWorkoutMenu = ({ menuLayout }: MenuPageProps) => {
  const dispatch = useDispatch();
  const programs = useGetUserPrograms()?.data ?? [];
  const openWorkout = useSubWorkoutPress();
  return (
    <SubMenuAnimatedContainer menuLayout={menuLayout}>
      <ScrollView>
        {programs.map(({ id, name, userProgramID = null }) => (
          <SubMenuRow
            circleColor={lightBlue}
            icon={addMenuImages.plans}
            id={id}
            key={id}
            onPress={() => dispatch(submenuOpen(MENU_TYPE.WORKOUT_SUB_MENU, { userProgramID }))}
            text={name}
          />
        ))}
        <SubMenuRow
          circleColor={blue2}
          icon={addMenuImages.importFrom}
          id={MENU_TYPE.IMPORT_MASTER_WORKOUTS}
          onPress={(page) => dispatch(submenuOpen(page))}
          text={strings.addMenu.importWorkout}
        />
        <SubMenuRow
          circleColor={green3}
          icon={addMenuImages.workoutBuilder}
          id={NEW_WORKOUT}
          onPress={openWorkout}
          text={strings.addMenu.buildWorkout}
        />
      </ScrollView>
    </SubMenuAnimatedContainer>
  );
};
