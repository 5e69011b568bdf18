/*
 * Renders a scrolling list of rows that trigger parts of the app by hand. Some rows dispatch a
 * Redux action, others call a dialog, a sheet or a platform function directly. Small handler
 * factories cover the repeated cases: asking for an id first, or confirming that an action was
 * sent. The health queue and the current day come from the store, and the screen itself keeps just
 * the value last saved in the example sheet.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { useTheme } from '@/common/theme/theme';
import { getToday } from '@/common/today/selectors';
import { refreshUserProfiles } from '@/common/user/requests/actions';
import { fullRefreshApp, resumeApp } from '@/core/appState/actions';
import { showNPS } from '@/core/sessionCount/npsEmitter';
import type { Action } from '@/core/store/action';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { webSocketConnect } from '@/feature/community/messenger/actions/socket';
import { clearAndReload } from '@/feature/home/developerTools/actions';
import { openExampleSheet } from '@/feature/home/developerTools/components/ExampleSheet';
import { Item } from '@/feature/home/developerTools/components/Item';
import { ListSheets } from '@/feature/home/developerTools/components/ListSheets';
import { SampleSummaries } from '@/feature/home/developerTools/components/SampleSummaries';
import { openNotificationCenter } from '@/feature/notifications/notificationCenter/actions';
import { openMealPlannerRecipe } from '@/feature/nutrition/mealPlanner/actions/recipe';
import { openAddMealTabs } from '@/feature/nutrition/mealTracker/actions/addMealTabs';
import { openCustomFood, openScanFoodBarcode } from '@/feature/nutrition/mealTracker/actions/food';
import { openBodystatsGraphByType } from '@/feature/progress/graphs/actions';
import { openGallery } from '@/feature/progress/photos/actions';
import { openProductShareScreen } from '@/feature/purchases/storeProducts/actions';
import { openLoginSequence } from '@/feature/signIn/loginSequence/actions';
import { openDailyWorkout } from '@/feature/training/workoutTracker/actions';
import { alert } from '@/platform/alert/alert';
import { reportFatalError } from '@/platform/errorHandler/errorHandler';
import { sharedPreferences } from '@/platform/sharedPreferences/sharedPreferences';
import { alertPrompt } from '@/ui/dialogs/alertPrompt';
import { infoBlock } from '@/ui/dialogs/app/infoBlock';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { ScrollView } from '@/ui/screen/ScrollView';

/**
 * Read once when the module loads, so the dialogs below keep the labels that were in place at that
 * moment.
 */
const { apply, cancel, confirm } = strings.dialogs;

/**
 * Adding 1 to the index makes the entries run from "Label 1" with value 1 to "Label 50" with value
 * 50, so 0 is not among the values.
 */
const pickerData = Array.from({ length: 50 }, (_, index) => ({ label: `Label ${index + 1}`, value: index + 1 }));

/** Screens that are hard to reach in the app, because only certain other screens open them. */
const screens: Record<string, () => Action> = {
  'Redesigned components': () => navigateTo(RouteNames.RedesignSet),
  'Extension tokens': () => navigateTo(RouteNames.ExtensionTokens),
  'Notification centre': openNotificationCenter,
  // The entries are functions, so an action is created when its row is pressed and not when the
  // module loads.
  Uploader: () => navigateTo(RouteNames.UploaderScreeen),
  // This action creator needs an argument, hence the wrapper. Creators that can be called without
  // one, such as openGallery, stand in the table directly.
  Graphs: () => openBodystatsGraphByType('bodyweight'),
  'Custom food': () => openCustomFood('add'),
  Photos: openGallery,
  'Companion watch': () => navigateTo(RouteNames.AppleWatch),
  'Health store workouts': () => navigateTo(RouteNames.HealthKitWorkouts),
};

/** A screen for developers and testers. It opens parts of the app that are hard to reach. */
export function DeveloperTools() {
  const dispatch = useDispatch();
  const { backgroundColor } = useTheme();
  // Subscribes the screen to the queue, so the alert that prints it shows the queue as of the
  // latest render.
  const healthQueue = useAppSelector(({ healthData }) => healthData.queue);
  const today = useAppSelector(getToday);
  // Undefined until a value is saved in the example sheet. The value is component state, so it is
  // gone once the screen unmounts.
  const [savedValue, setSavedValue] = useState<number>();

  // Nothing is deleted until the confirm button dispatches the action. The epic for that action
  // then purges the persisted state, clears the shared preferences and the storage, and restarts
  // the app. If a deletion fails, the error is recorded and the restart doesn't happen.
  const onClearAndReload = () =>
    alert.show({
      title: 'Are you sure?',
      message: 'This will delete all app data',
      buttons: [
        { text: confirm, style: 'destructive', onPress: () => dispatch(clearAndReload()) },
        { text: cancel, style: 'cancel' },
      ],
    });

  // The handler is created again at each render, so it passes the latest saved value to the sheet.
  // After 7 has been saved, the next opening gets 7 as its initial value.
  const onExampleSheetPress = () =>
    openExampleSheet({
      title: 'Any title',
      label: 'Any label',
      pickerData,
      initialValue: savedValue,
      onSave: (value) => {
        setSavedValue(value);
        alert.show({ title: `Selected value is ${JSON.stringify(value)}` });
      },
    });

  // Returns a press handler, so a row can call this during rendering without opening the prompt.
  // The prompt delivers text, which Number converts before `open` creates the action: "287"
  // becomes 287. Keep the dispatch here, because `open` by itself only returns the action.
  const askForId = (title: string, message: string, defaultValue: string, open: (id: number) => Action) => () =>
    alertPrompt.prompt(
      title,
      message,
      [
        { text: cancel, style: 'cancel' },
        { text: apply, disableAble: true, onPress: (id) => dispatch(open(Number(id))) },
      ],
      { defaultValue },
    );

  // Reads the preference again at each press. "None" replaces only null or undefined, so an empty
  // string would be shown as an empty message.
  const showSharedPreferences = async () =>
    alert.show({ title: 'Shared group preferences', message: (await sharedPreferences.get('appData')) ?? 'None' });

  // Takes a finished action and returns the handler that dispatches it. The block appears right
  // after the dispatch, so it tells that the action was sent, not that the work it starts has
  // finished. Rows that open another screen dispatch without this helper, because the new screen
  // is feedback enough.
  const send = (action: Action) => () => {
    dispatch(action);
    infoBlock.showSentBlock();
  };

  // The rows from the `screens` table follow the fixed ones in the order of its entries, and their
  // titles double as React keys. The crash row creates its error inside the handler, so the stack
  // trace leads to the press and not to the rendering.
  return (
    <View style={[styles.screen, { backgroundColor }]}>
      <Header headerLeft={<BackButton />} headerTitle={strings.moreMenu.developerTools} />
      <ScrollView>
        <Item destructive onPress={onClearAndReload} title="Clear and reload" />
        <Item onPress={onExampleSheetPress} title="Example sheet" />
        <ListSheets />
        <Item
          onPress={askForId('Meal planner recipe', 'Enter meal template id', '287', openMealPlannerRecipe)}
          title="Meal planner recipe"
        />
        <Item
          onPress={askForId('Daily workout', 'Enter daily workout id', '', (id) => openDailyWorkout({ id }))}
          title="Daily workout"
        />
        <SampleSummaries />
        <Item onPress={showNPS} title="Rating prompt" />
        <Item onPress={infoBlock.showDoneBlock} title="Information block" />
        <Item onPress={send(fullRefreshApp())} title="Full refresh" />
        <Item onPress={send(resumeApp())} title="Resume" />
        <Item onPress={send(refreshUserProfiles())} title="Refresh user profiles" />
        <Item onPress={send(webSocketConnect())} title="Connect the live line" />
        <Item onPress={() => dispatch(openLoginSequence())} title="Login sequence" />
        <Item onPress={() => dispatch(openScanFoodBarcode())} title="Food barcode" />
        <Item onPress={() => dispatch(openAddMealTabs([today]))} title="Add a meal" />
        <Item onPress={() => dispatch(openProductShareScreen({}))} title="Product sharing" />
        <Item onPress={showSharedPreferences} title="Shared group preferences" />
        <Item
          onPress={() => alert.show({ title: 'Health queue', message: JSON.stringify(healthQueue, null, 2) })}
          title="Health queue"
        />
        {Object.entries(screens).map(([title, open]) => (
          <Item key={title} onPress={() => dispatch(open())} title={title} />
        ))}
        <Item onPress={() => reportFatalError(new Error('Thrown by the developer tools'))} title="Crash" />
      </ScrollView>
    </View>
  );
}

/**
 * Lets the outer view fill its parent, so that the theme's background covers the whole screen.
 */
const styles = StyleSheet.create({ screen: { flex: 1 } });
