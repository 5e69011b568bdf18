import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchSavedMeals } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { mealTrackerImages } from '@/feature/nutrition/mealTracker/mealTrackerImages';
import { getDataExists, savedMealsProgressStatus } from '@/feature/nutrition/mealTracker/selectors/savedMeals';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { XolNullScreen } from '@/ui/nullScreen/reimagine/XolNullScreen';

const { noMyMeals, search } = strings.nullScreen;

/** The empty screen of the favourites: after a failure, for a search without results, or if there are no favourites. */
export const NullData = () => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const hasFailed = useAppSelector(savedMealsProgressStatus) === Status.Error;
  const hasSavedMeals = useAppSelector(getDataExists);
  if (hasFailed) return <NullScreen onRetry={() => dispatch(fetchSavedMeals())} type={NullScreen.Type.Connection} />;
  if (!allowTotalRedesign) {
    return (
      <NullScreen
        size={NullScreen.Size.Large}
        type={hasSavedMeals ? NullScreen.Type.Search : NullScreen.Type.NoMyMeals}
      />
    );
  }
  const { title, description } = hasSavedMeals ? search : noMyMeals;
  return (
    <XolNullScreen
      description={description}
      icon={hasSavedMeals ? mealTrackerImages.emptySearch : mealTrackerImages.utensils}
      title={title}
    />
  );
};
