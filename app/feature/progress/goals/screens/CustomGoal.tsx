import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { closeCustomGoal, resetGoalCustom, saveCustomGoal, updateGoalCustom } from '@/feature/progress/goals/actions';
import { GoalEditor } from '@/feature/progress/goals/components/GoalEditor';
import { useGoalForm } from '@/feature/progress/goals/useGoalForm';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';
import { EditorHeader } from '@/ui/navbar/EditorHeader';

const { instructions, label, placeholder, title } = strings.goals.custom;
const leftovers = [resetGoalCustom()];

/** The form for a goal that the user describes in a text. */
export const CustomGoal = () => {
  const dispatch = useDispatch();
  const userID = useAppSelector(User.getClientContext);
  const goal = useAppSelector(({ goals }) => goals.customGoal);
  const { id, text, seen = '' } = goal;
  const { isSaving, save, leave } = useGoalForm({
    route: RouteNames.CustomGoal,
    goal,
    update: updateGoalCustom,
    isChanged: text !== seen,
    onLeave: () => dispatch(closeCustomGoal()),
    leftovers,
  });
  return (
    <GoalEditor
      header={
        <EditorHeader
          disabled={isSaving || !text.trim()}
          isNew={!id}
          onBack={leave}
          onSave={() => save(saveCustomGoal(id, text.trim(), userID))}
          title={title}
        />
      }
      isSaving={isSaving}
    >
      <ListSection subtext={instructions} topSeparator={false} />
      <StyledTextInput
        accessibilityLabel={label}
        autoFocus
        maxLength={200}
        multiline
        onChangeText={(typed) => dispatch(updateGoalCustom({ text: typed }))}
        placeholder={placeholder}
        style={styles.input}
        value={text}
      />
      <ListDivider />
    </GoalEditor>
  );
};

const { dark, white } = colorTable.colors;

const styles = StyleSheet.create({
  input: {
    minHeight: 96,
    padding: 16,
    fontSize: 17,
    lineHeight: 23,
    textAlignVertical: 'top',
    color: dark,
    backgroundColor: white,
  },
});
