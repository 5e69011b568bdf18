/*
 * Shows a menu page with one row for each entry of `libraries`. A press opens the next menu page
 * and passes on which library to list, then reports the choice as a usage event. The labels are
 * read from the strings once, when the module loads.
 */
import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { submenuOpen } from '@/feature/schedule/addMenu/actions';
import { SubMenuAnimatedContainer } from '@/feature/schedule/addMenu/components/mainMenu/SubMenuAnimatedContainer';
import { addMenuImages } from '@/feature/schedule/addMenu/images';
import { MENU_TYPE, type MenuPageProps } from '@/feature/schedule/addMenu/types';
import { Touchable } from '@/ui/buttons/Touchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The business's shared library and the user's own library. */
const libraries = [
  {
    id: 'shared',
    label: strings.addMenu.shared,
    workoutType: 'shared',
    event: EVENT_ACTION.START_MENU_WORKOUT_IMPORT_MASTER_SHARED,
  },
  {
    id: 'personal',
    label: strings.addMenu.personal,
    workoutType: 'mine',
    event: EVENT_ACTION.START_MENU_WORKOUT_IMPORT_MASTER_PERSONAL,
  },
];

export const ImportMasterWorkoutsSubMenu = ({ menuLayout }: MenuPageProps) => {
  const dispatch = useDispatch();
  return (
    <SubMenuAnimatedContainer menuLayout={menuLayout}>
      {libraries.map(({ id, label, workoutType, event }) => {
        // Each row gets its own handler, which keeps that entry's `workoutType` and `event`.
        const open = () => {
          // The next page learns about the library only from `workoutType`. For the second entry
          // that is 'mine', not 'personal', because `id` serves merely as the React key. A new
          // entry therefore needs a `workoutType` that the library page understands.
          dispatch(submenuOpen(MENU_TYPE.IMPORT_MASTER_WORKOUTS_SUB_VIEW, { workoutType }));
          dispatch(qlUsageThrowEvent(event));
        };
        return (
          <Touchable key={id} onPress={open} style={styles.row}>
            <View style={styles.frame}>
              <Image source={addMenuImages.folder} style={styles.icon} />
            </View>
            <AnimatedLabel numberOfLines={1} style={styles.label}>
              {label}
            </AnimatedLabel>
            <Image source={addMenuImages.rightArrow} style={styles.arrow} />
          </Touchable>
        );
      })}
    </SubMenuAnimatedContainer>
  );
};

const { white } = colorTable.colors;

/**
 * The label takes all the free width, which pushes the arrow to the right edge and cuts a long
 * label to one line.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: 64, paddingHorizontal: 16 },
  frame: { alignItems: 'center', justifyContent: 'center', width: 48, height: 48, marginRight: 16 },
  icon: { width: 24, height: 24, tintColor: white },
  label: { flex: 1, color: white, fontSize: 20 },
  arrow: { width: 16, height: 16, tintColor: white },
});
