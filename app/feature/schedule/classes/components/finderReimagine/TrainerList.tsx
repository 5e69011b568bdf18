/*
 * Offers a few instructors as chips, followed by a link to the instructor screen. A press
 * dispatches the whole trainer and not just the ID, because the selected one must be drawn by name
 * even if it isn't among the first.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { Chip } from '@/feature/schedule/classes/components/finderReimagine/Chip';
import { redesigned } from '@/feature/schedule/classes/generations';
import { LinkButton } from '@/ui/buttons/LinkButton';

/** The number of instructors to show. */
const SHOWN = 4;
const { filterActions, filters } = redesigned;

/** The first instructors, and the selected one if it isn't among them. */
export const TrainerList = () => {
  const dispatch = useDispatch();
  const { externalTrainers, externalTrainerID: chosen } = useAppSelector(filters.getClassFiltersState);
  // Compares IDs, so it doesn't matter whether the stored trainer is the same object as the one in
  // the list. Without a selection, no ID matches.
  const isChosen = ({ externalTrainerID }: { externalTrainerID: string }) =>
    externalTrainerID === chosen?.externalTrainerID;
  const first = externalTrainers.slice(0, SHOWN);
  // If the seventh of ten trainers is selected, this gives five chips with the selected one last.
  // If the second is selected, it gives the first four, without a duplicate.
  const shown = chosen && !first.some(isChosen) ? [...first, chosen] : first;
  return (
    <View style={styles.row}>
      {shown.map((trainer) => (
        <Chip
          key={trainer.externalTrainerID}
          name={trainer.instructorName}
          onPress={() => dispatch(filterActions.applyInstructorFilter(trainer))}
          selected={isChosen(trainer)}
        />
      ))}
      <LinkButton
        onPress={() => dispatch(navigateTo(RouteNames.InstructorTypeClassFilterReimagine))}
        text={strings.findAClassReimagineTexts.filter.viewMore}
        textStyle={styles.more}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  more: { paddingHorizontal: 8, fontWeight: '600' },
});
