import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { formatNumber } from '@/common/nutrition/formatNumber';
import { colorTable } from '@/common/theme/colorTable';
import { roundNutritionNum } from '@/common/units/units';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { updateGoalNutrition } from '@/feature/progress/goals/actions';
import { Control } from '@/feature/progress/goals/components/Control';
import { GoalEditor } from '@/feature/progress/goals/components/GoalEditor';
import { MacroSlider } from '@/feature/progress/goals/components/MacroSlider';
import { changeGrams, changePercent, getTotalPercent, type Macros } from '@/feature/progress/goals/macros';
import { getNutritionGoal, isConnectedToMealPlan } from '@/feature/progress/goals/selectors';
import { type MacroType, macroTypes, nutritionGoalTypes } from '@/feature/progress/goals/types';
import { useAnnouncement } from '@/platform/screenReader/useAnnouncement';
import { useEditor } from '@/ui/form/useEditor';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItemInput } from '@/ui/list/ListItemInput';
import { EditorHeader } from '@/ui/navbar/EditorHeader';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { macros: texts, nutrition } = strings.goals;
const { protein, carbs, fat } = macroTypes;

const rows: { macro: MacroType; label: string; placeholder: number }[] = [
  { macro: protein, label: nutrition.proteinGoal, placeholder: 240 },
  { macro: carbs, label: nutrition.carbsGoal, placeholder: 180 },
  { macro: fat, label: nutrition.fatGoal, placeholder: 80 },
];

/**
 * The form for a nutrition goal's macros. The user enters percentages of the calories, or grams, from which the calories are
 * calculated.
 */
export const CalorieMacro = () => {
  const dispatch = useDispatch();
  const goal = useAppSelector(getNutritionGoal);
  const isConnected = useAppSelector(isConnectedToMealPlan);
  const { caloricGoal, proteinGrams, proteinPercent, carbsGrams, carbsPercent, fatGrams, fatPercent } = goal;
  const {
    values: macros,
    change: setMacros,
    save,
    leave,
    view: { isInGrams },
    show,
  } = useEditor<Macros, { isInGrams: boolean }>({
    name: 'macros',
    id: goal.id ?? undefined,
    record: { caloricGoal, proteinGrams, proteinPercent, carbsGrams, carbsPercent, fatGrams, fatPercent },
    view: { isInGrams: false },
    onSave: ({ values }) => {
      if (!isBalanced) return;
      dispatch(updateGoalNutrition({ ...values, caloricGoal: Math.round(values.caloricGoal ?? 0) }));
      dispatch(navigateBack());
    },
  });
  /** The texts as typed, because a half-typed number such as "12." would lose its point when it is converted. */
  const [typed, setTyped] = useState<Partial<Record<MacroType, string>>>({});

  const isFull = goal.goalType === nutritionGoalTypes.fullMacros;
  const total = getTotalPercent(macros);
  const isBalanced = !isFull || total === 100;
  const inGrams = isInGrams && texts.calories(roundNutritionNum(macros.caloricGoal ?? 0));
  const sum = inGrams || (isFull && texts.total(total));
  const problem = !isBalanced && texts.percent.error;
  useAnnouncement([sum, problem].filter(Boolean).join('. '));

  const switchMode = () => {
    setTyped({});
    show({ isInGrams: !isInGrams });
  };
  const type = (macro: MacroType, text: string) => {
    setTyped({ ...typed, [macro]: text });
    setMacros(changeGrams(macros, macro, Number(text)));
  };

  const left = { borderTopLeftRadius: 6, borderBottomLeftRadius: 6, borderLeftWidth: 1 };
  const right = { borderTopRightRadius: 6, borderBottomRightRadius: 6, borderRightWidth: 1 };
  return (
    <GoalEditor
      header={
        <EditorHeader
          disabled={isConnected || !isBalanced}
          headerRightText="Apply"
          isNew
          onBack={leave}
          onSave={save}
          title={
            isFull && (
              <View style={styles.modes}>
                <Control {...left} onPress={switchMode} selected={!isInGrams} text={texts.percentMode} />
                <Control {...right} onPress={switchMode} selected={isInGrams} text={texts.gramsMode} />
              </View>
            )
          }
        />
      }
    >
      {!isInGrams && <ListDivider />}
      {(isFull ? rows : rows.slice(0, 1)).map(({ macro, label, placeholder }) => {
        const grams = macros[`${macro}Grams`];
        const percent = macros[`${macro}Percent`];
        return (
          <Fragment key={macro}>
            {isInGrams ? (
              <ListItemInput
                disabled={isConnected}
                onChange={(text) => type(macro, text)}
                placeholder={placeholder}
                title={`${label} ${roundNutritionNum(percent ?? 0)}%`}
                value={typed[macro] ?? formatNumber(grams ?? 0, 1)}
              />
            ) : (
              <MacroSlider
                disabled={isConnected}
                grams={grams}
                label={label}
                onChange={(value) => setMacros(changePercent(macros, macro, value))}
                percent={percent}
              />
            )}
            <ListDivider offset={isInGrams ? 16 : 0} />
          </Fragment>
        );
      })}
      <View aria-live="polite" style={styles.totals}>
        {sum && <AnimatedLabel style={styles.total}>{sum}</AnimatedLabel>}
        {problem && <AnimatedLabel style={styles.error}>{problem}</AnimatedLabel>}
      </View>
    </GoalEditor>
  );
};

const { dark, inputError } = colorTable.colors;

const styles = StyleSheet.create({
  modes: { flexDirection: 'row' },
  totals: { alignItems: 'center', gap: 8, padding: 24 },
  total: { fontSize: 24, fontWeight: '500', color: dark },
  error: { fontSize: 15, color: inputError },
});
