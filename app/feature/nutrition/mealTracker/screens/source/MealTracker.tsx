import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { setMealTrackingSettings } from '@/feature/nutrition/mealTracker/actions/mealList';
import type { NutritionTrackingSettings } from '@/feature/nutrition/mealTracker/types';
import { Card } from '@/ui/form/Card';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListSection } from '@/ui/list/ListSection';
import { SelectableItem } from '@/ui/list/SelectableItem';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { ScrollView } from '@/ui/screen/ScrollView';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { connectApps, mealTrackerSettings, nutritionWorkflow } = strings;

const sources = [
  { text: connectApps.quillmoor, value: connectApps.trackWithQM },
  { text: connectApps.fitbit, value: connectApps.trackFitbit },
  { text: connectApps.myFitnessPal, value: connectApps.trackMFP },
];
const workflows = Object.values(nutritionWorkflow).map(({ title, workflow }) => ({ text: title, value: workflow }));

type Props<Value> = {
  title: string;
  rows: { text: string; value: Value }[];
  chosen: unknown;
  onChoose: (value: Value) => void;
};

const Choice = <Value extends string>({ title, rows, chosen, onChoose }: Props<Value>) => (
  <View accessibilityLabel={title} accessibilityRole="radiogroup">
    <ListSection title={title} />
    {rows.map(({ text, value }, index) => (
      <Fragment key={value}>
        {index > 0 && <ListDivider offset={16} />}
        <SelectableItem
          accessibilityRole="radio"
          onPress={() => value !== chosen && onChoose(value)}
          selected={value === chosen}
          size={ListItem.Size.Settings}
          text={text}
        />
      </Fragment>
    ))}
  </View>
);

/** The settings for the app in which the client tracks meals, and for how they track them in this app. */
export const MealTracker = () => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const userID = useAppSelector((state) => User.id(state, true));
  const { nutritionTrackingPerference, nutritionTrackingWorkflow } = useAppSelector((state) =>
    User.settings(state, true),
  ) as NutritionTrackingSettings;
  const save = (chosen: NutritionTrackingSettings) =>
    dispatch(setMealTrackingSettings(userID, { nutritionTrackingPerference, nutritionTrackingWorkflow, ...chosen }));
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerLeft: <BackButton />,
          headerTitle: allowTotalRedesign ? mealTrackerSettings.headerTitle : '',
        })}
      />
      <Card>
        <ScrollView>
          <AnimatedLabel style={styles.hint} variant={allowTotalRedesign ? 'cp' : undefined}>
            {mealTrackerSettings.onlyOneSource}
          </AnimatedLabel>
          <Choice
            chosen={nutritionTrackingPerference}
            onChoose={(source) => save({ nutritionTrackingPerference: source })}
            rows={sources}
            title={mealTrackerSettings.headerTitle}
          />
          {nutritionTrackingPerference === connectApps.trackWithQM && (
            <View style={styles.workflow}>
              <Choice
                chosen={nutritionTrackingWorkflow}
                onChoose={(workflow) => save({ nutritionTrackingWorkflow: workflow })}
                rows={workflows}
                title={mealTrackerSettings.workflow}
              />
            </View>
          )}
        </ScrollView>
      </Card>
    </View>
  );
};

const { gray3, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  hint: { padding: 16, fontSize: 15, lineHeight: 20, color: gray3 },
  workflow: { marginTop: 20 },
});
