/*
 * Edits the schedule and the hand portions of one habit, and saves both in a single request. The
 * habit from the route is formatted once as it stands, and that result supplies both the starting
 * portions and the `seen` part of the request. The rows, the meal picker and the switch all write
 * through `change` into one `portion` object in the editor. On saving, the id of the habit decides
 * between adding and updating.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { addPortionGuides, setPortionGuides } from '@/feature/progress/habits/actions';
import { getHabitByType } from '@/feature/progress/habits/catalogue';
import { DividerIndented } from '@/feature/progress/habits/components/DividerIndented';
import { GuideHeader } from '@/feature/progress/habits/components/GuideHeader';
import { HabitEditor } from '@/feature/progress/habits/components/HabitEditor';
import { HabitTip } from '@/feature/progress/habits/components/HabitTip';
import { PortionRow } from '@/feature/progress/habits/components/PortionRow';
import { format } from '@/feature/progress/habits/habitRequest';
import { displayNumberOfMeals, getPortionTypeByHabitType, numberOfMealsList } from '@/feature/progress/habits/portions';
import type { NutritionPortion } from '@/feature/progress/habits/types';
import { useHabitEditor } from '@/feature/progress/habits/useHabitEditor';
import { Row } from '@/ui/form/Row';
import { SwitchTheme } from '@/ui/form/SwitchTheme';
import { ListItem } from '@/ui/list/ListItem';
import { ListItemLink } from '@/ui/list/ListItemLink';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';
import { ListTitle } from '@/ui/list/ListTitle';
import { PickerListWithHooks } from '@/ui/pickers/PickerListWithHooks';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.habit.nutrtionPortionGuides;

/** The form for a habit whose portions are measured with the hand. */
export const AddNutritionGuides = ({ route: { params } }: ScreenProps<'AddPortionGuides'>) => {
  // `habit` is required here, even for a new one. A new habit is recognised by its missing id, not
  // by a missing object.
  const { habit } = params;
  const { type } = habit;
  const dispatch = useDispatch();
  const userID = useAppSelector(User.getClientContext);
  const gender = useAppSelector((state) => User.profile(state, userID).sex);
  const { title, description } = getHabitByType(type);
  // Formatted from the route's habit and not from the editor, so the user's changes never get into
  // `seen`. The gender is passed here only, because onSave takes its portions from the editor.
  const seen = format({ ...habit, userID, gender });
  const editor = useHabitEditor({
    kind: type,
    habit,
    more: { portion: seen.habitsDetail.nutritionPortion as NutritionPortion },
    onSave: (schedule, more) => {
      const habitsDetail = { nutritionPortion: more.portion };
      // The order of the spreads matters: the schedule overrides the old values of the habit, and
      // `habitsDetail` replaces the old details as a whole. `seen` is added after formatting, so
      // it doesn't pass through `format` a second time.
      const request = { ...format({ ...habit, ...schedule, userID, habitsDetail }), seen };
      dispatch(habit.id ? setPortionGuides(request) : addPortionGuides(request));
    },
  });
  const { portion } = editor.values;
  // The editor holds the portions as one value, so a change has to hand over the complete object.
  // For example, `{ numberOfMeals: 4 }` alone would drop the hand portions and the switch; the
  // spread of `portion` keeps them.
  const change = (changes: Partial<NutritionPortion>) => editor.change({ portion: { ...portion, ...changes } });
  return (
    <HabitEditor editor={editor} isNew={!habit.id}>
      <GuideHeader description={description} title={title} type={type} />
      <View style={styles.tip}>
        <HabitTip type={type} />
      </View>
      <ListSectionTitle text={texts.perMeal} />
      {getPortionTypeByHabitType(type, portion).map((one) => (
        <Fragment key={one.id}>
          <PortionRow {...one} onChange={(amount) => change({ [one.id]: amount })} />
          <DividerIndented />
        </Fragment>
      ))}
      <PickerListWithHooks
        data={numberOfMealsList}
        defaultValue={portion.numberOfMeals}
        onSave={(numberOfMeals) => change({ numberOfMeals })}
        touchable={false}
      >
        <ListItemLink title={texts.numberOfMeals} value={displayNumberOfMeals(portion.numberOfMeals)} />
      </PickerListWithHooks>
      <DividerIndented />
      <ListItem>
        <Row>
          <ListTitle>{texts.showHandFistPortionGuide}</ListTitle>
          <SwitchTheme
            accessibilityLabel={texts.showHandFistPortionGuide}
            onValueChange={(showHandPortionGuide) => change({ showHandPortionGuide })}
            value={portion.showHandPortionGuide}
          />
        </Row>
      </ListItem>
      <AnimatedLabel style={styles.note}>{texts.showHandFistPortionGuideDescription}</AnimatedLabel>
    </HabitEditor>
  );
};

const styles = StyleSheet.create({
  tip: { paddingHorizontal: 16, paddingBottom: 8 },
  note: { paddingHorizontal: 16, paddingBottom: 8, fontSize: 13, lineHeight: 18, color: colorTable.colors.gray },
});
