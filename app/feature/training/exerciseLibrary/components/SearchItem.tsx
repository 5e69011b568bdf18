import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import type { Exercise } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { ExercisePicture } from '@/feature/training/exerciseLibrary/components/ExercisePicture';
import { exerciseItemImages } from '@/feature/training/exerciseLibrary/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { navbarImages } from '@/ui/navbar/images';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';

type Props = {
  exercise: Exercise;
  selected: boolean;
  /** True for the exercise that is being replaced, because it can't replace itself. */
  disabled: boolean;
  singleChoice: boolean;
  mediaSexPreference?: string;
  onSelect: (id: number) => void;
  onOpen: (id: number) => void;
};

/** An exercise that the user can select. A button opens its details. */
export const SearchItem = memo(
  ({ exercise, selected, disabled, singleChoice, mediaSexPreference, onSelect, onOpen }: Props) => {
    const theme = useTheme();
    const tintColor = selected ? getButtonLinkTextColor(theme) : gray3;
    return (
      <View style={styles.row}>
        <View style={styles.pick}>
          <ListTouchable
            accessibilityRole={singleChoice ? 'radio' : 'checkbox'}
            accessibilityState={{ checked: selected, disabled }}
            disabled={disabled}
            onPress={() => onSelect(exercise.id)}
            testID={getTestID(selected ? TEST_ID.NAV_BAR.ADDED : TEST_ID.NAV_BAR.ADD, exercise.name)}
          >
            <ListItem size={ListItem.Size.Medium}>
              <View style={[styles.content, disabled && styles.disabled]}>
                <Image
                  source={selected ? exerciseItemImages.selected : exerciseItemImages.nonSelected}
                  style={[styles.mark, { tintColor }]}
                />
                <ExercisePicture exercise={exercise} mediaSexPreference={mediaSexPreference} />
                <View style={styles.title}>
                  <ListTitle numberOfLines={2}>{exercise.name}</ListTitle>
                </View>
              </View>
            </ListItem>
          </ListTouchable>
        </View>
        <Touchable
          accessibilityLabel={strings.manageExercise.library.open(exercise.name)}
          onPress={() => onOpen(exercise.id)}
          style={styles.about}
        >
          <Image source={navbarImages.info} style={styles.info} />
        </Touchable>
      </View>
    );
  },
);

const { gray3, white } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', backgroundColor: white },
  pick: { flex: 1 },
  content: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  disabled: { opacity: 0.4 },
  mark: { width: 26, height: 26 },
  title: { flex: 1 },
  about: { width: 56, alignItems: 'center', justifyContent: 'center' },
  info: { width: 24, height: 24, tintColor: gray3, resizeMode: 'contain' },
});
