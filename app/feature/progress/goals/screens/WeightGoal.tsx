import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { formatDate, isToday, isYesterday } from '@/common/dates/dayTitles';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import * as Units from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { removeClientSummary } from '@/feature/people/clients/actions/clientSummary';
import { closeWeightGoal, resetGoalWeight, saveWeightGoal, updateGoalWeight } from '@/feature/progress/goals/actions';
import { GoalEditor } from '@/feature/progress/goals/components/GoalEditor';
import { WeightInput } from '@/feature/progress/goals/components/WeightInput';
import { getShownWeight } from '@/feature/progress/goals/selectors';
import { useGoalForm } from '@/feature/progress/goals/useGoalForm';
import { useLastWeight } from '@/feature/progress/goals/useLastWeight';
import { alert } from '@/platform/alert/alert';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';
import { EditorHeader } from '@/ui/navbar/EditorHeader';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { addEntry, goalLabel, incomplete, instructions, lastEntry, title, weightLabel, weightLoading } =
  strings.goals.weight;
const leftovers = [resetGoalWeight(), removeClientSummary()];

const describeDay = (date?: string) => {
  if (!date) return '';
  return isToday(date) || isYesterday(date) ? formatDate(date).toLowerCase() : `on ${formatDate(date)}`;
};

/** The form for a target weight and the client's current weight. */
export const WeightGoal = () => {
  const dispatch = useDispatch();
  const userID = useAppSelector(User.getClientContext);
  const { unitWeight } = useAppSelector(Units.units);
  const goal = useAppSelector(({ goals }) => goals.weightGoal);
  const { id, weightGoal, ...edited } = goal;
  const { summary, inProgress: isLoading } = useAppSelector(({ clientSummary }) => clientSummary);
  const shown = useAppSelector((state) => getShownWeight(state, userID));
  const { lastWeight = shown?.value, lastWeightDate = shown?.lastRecordedDate } = summary;
  useLastWeight();
  const { isSaving, save, leave } = useGoalForm({
    route: RouteNames.WeightGoal,
    goal,
    update: updateGoalWeight,
    isChanged: edited.isWeightTyped || Number(weightGoal) !== Number(edited.seen ?? 0),
    onLeave: () => dispatch(closeWeightGoal()),
    leftovers,
  });

  // The last measured weight is used until the user types another one.
  const currentWeight = edited.isWeightTyped ? edited.currentWeight : (lastWeight ?? edited.currentWeight);
  const showCurrentWeight = id !== null || edited.isWeightTyped || (!currentWeight && !isLoading);
  const inProgress = isSaving || isLoading;

  const submit = () => {
    if (Number(weightGoal) && Number(currentWeight)) {
      save(saveWeightGoal(id, userID, weightGoal ?? '', currentWeight ?? ''));
    } else {
      alert.show({ title: '', message: incomplete });
    }
  };
  return (
    <GoalEditor
      header={
        <EditorHeader
          disabled={inProgress || !weightGoal || !currentWeight}
          isNew={!id}
          onBack={leave}
          onSave={submit}
          title={title}
        />
      }
      inProgress={inProgress}
      isSaving={isSaving}
    >
      <ListSection subtext={instructions} topSeparator={false} />
      <WeightInput
        autoFocus
        label={goalLabel}
        onChange={(text) => dispatch(updateGoalWeight({ weightGoal: text }))}
        units={unitWeight}
        value={weightGoal}
      />
      <ListDivider />
      {showCurrentWeight ? (
        <>
          <WeightInput
            label={weightLabel}
            onChange={(text) => dispatch(updateGoalWeight({ currentWeight: text, isWeightTyped: true }))}
            units={unitWeight}
            value={currentWeight}
          />
          <ListDivider />
        </>
      ) : (
        <View style={styles.entry}>
          <AnimatedLabel style={styles.text}>
            {currentWeight ? lastEntry(`${currentWeight}${unitWeight}`, describeDay(lastWeightDate)) : weightLoading}
          </AnimatedLabel>
          {!!currentWeight && (
            <LinkButton
              onPress={() => dispatch(updateGoalWeight({ currentWeight, isWeightTyped: true }))}
              text={addEntry}
              textStyle={styles.link}
            />
          )}
        </View>
      )}
    </GoalEditor>
  );
};

const styles = StyleSheet.create({
  entry: { alignItems: 'center', gap: 12, padding: 24 },
  text: { fontSize: 15, textAlign: 'center', color: colorTable.colors.gray3 },
  link: { fontSize: 16 },
});
