import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getFoodDetails, setShowEditCustomFoodAlert } from '@/feature/nutrition/mealTracker/actions/food';
import { CustomFoodForm } from '@/feature/nutrition/mealTracker/screens/customFood/CustomFoodForm';
import { getFoodDetailsEntry, getShowEditCustomFoodAlert } from '@/feature/nutrition/mealTracker/selectors/food';
import { alert } from '@/platform/alert/alert';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { editAlert, editTitle } = strings.mealTrackerStrings.customFood;

const EditedFood = ({ id }: { id: number }) => {
  const dispatch = useDispatch();
  const entry = useAppSelector((state) => getFoodDetailsEntry(state, id));
  const isAlertWanted = useAppSelector(getShowEditCustomFoodAlert);
  const load = () => dispatch(getFoodDetails(id));
  const food = entry?.data;
  // biome-ignore lint/correctness/useExhaustiveDependencies: loads the food and shows the alert only when the form opens.
  useEffect(() => {
    if (!entry) load();
    if (!isAlertWanted) return;
    const { title, subtitle, dontShowAgain } = editAlert;
    alert.show({
      title,
      message: subtitle,
      buttons: [
        { text: dontShowAgain, onPress: () => dispatch(setShowEditCustomFoodAlert({ showAlert: false })) },
        { text: strings.dialogs.ok },
      ],
    });
  }, []);
  if (food) return <CustomFoodForm food={food} />;
  return (
    <View style={styles.screen}>
      <Header {...buildHeaderProps({ headerTitle: editTitle, headerLeft: <CloseButton /> })} />
      <View style={styles.rest}>
        {entry && !entry.isLoading ? (
          <NullScreen onRetry={load} type={NullScreen.Type.Connection} />
        ) : (
          <FullScreenLoader inProgress />
        )}
      </View>
    </View>
  );
};

/** The screen to add or change a custom food. */
export function CustomFood({ route: { params } }: ScreenProps<'CustomFood'>) {
  return params.id === undefined ? <CustomFoodForm /> : <EditedFood id={params.id} />;
}

const styles = StyleSheet.create({ screen: { flex: 1 }, rest: { flex: 1 } });
