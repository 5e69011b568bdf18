import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { exerciseImages } from '@/feature/training/exerciseLibrary/images';
import { searchExercise } from '@/feature/training/exerciseLibrary/selectors';
import { buildBadgeCount } from '@/feature/training/exerciseLibrary/tags';
import { Touchable } from '@/ui/buttons/Touchable';
import { FilterBadge } from '@/ui/images/badges/FilterBadge';

const texts = strings.manageExercise.library;

/** Opens the filters, and shows how many are active. */
export const FilterButton = ({ color }: { color?: string }) => {
  const dispatch = useDispatch();
  const barColor = useTheme().appBar.button.text.color;
  const badgeCount = useAppSelector((state) => buildBadgeCount(searchExercise(state).filters));
  return (
    <Touchable accessibilityLabel={texts.filter} onPress={() => dispatch(navigateTo('ExerciseRefine'))}>
      <Image source={exerciseImages.filter} style={[styles.icon, { tintColor: color ?? barColor }]} />
      {badgeCount !== null && (
        <View style={styles.badge}>
          <FilterBadge count={badgeCount} />
        </View>
      )}
    </Touchable>
  );
};

const styles = StyleSheet.create({
  icon: { width: 24, height: 24, margin: 8 },
  badge: { position: 'absolute', top: 0, right: 4 },
});
