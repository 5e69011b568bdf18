import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { refreshNutritionTab } from '@/feature/nutrition/dailyNutrition/actions';
import { openPdfDoc } from '@/feature/nutrition/mealPlanner/actions/plan';
import { BANNER_TYPE, MealPlannerBanner } from '@/feature/nutrition/mealPlanner/components/plan/MealPlannerBanner';
import { mealPlannerImages } from '@/feature/nutrition/mealPlanner/mealPlannerImages';
import {
  getClientName,
  inProgress,
  isMealPlanKnown,
  mealPlanByUserId,
  mealPlannerEnabled,
  mealPlanPdfUpload,
  openingPdf,
} from '@/feature/nutrition/mealPlanner/selectors/plan';
import { MealPlanTypes } from '@/feature/nutrition/mealPlanner/types/plan';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { ScrollView } from '@/ui/screen/ScrollView';
import { Progress } from '@/ui/slider/Progress';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { file, uploadPDF } = strings.mealPlannerStrings;

/** A meal plan that is a PDF, or the button to upload one. */
export const MealPlannerFile = () => {
  const dispatch = useDispatch();
  const plan = useAppSelector((state) => mealPlanByUserId(User.id(state))(state));
  const clientName = useAppSelector((state) => getClientName(User.getClientContext(state))(state));
  const isClient = useAppSelector(User.isClient);
  const isPlannerEnabled = useAppSelector(mealPlannerEnabled);
  const isBusy = useAppSelector((state) => inProgress(state) || openingPdf(state));
  const isLoading = useAppSelector((state) => inProgress(state) && !isMealPlanKnown(User.id(state))(state));
  const upload = useAppSelector(mealPlanPdfUpload);
  const isRefreshing = useAppSelector(({ nutritionReducer }) => nutritionReducer.refreshInProgress);

  if (upload && !upload.failed) {
    return (
      <View style={styles.upload}>
        <AnimatedLabel style={styles.uploadTitle}>{uploadPDF.title}</AnimatedLabel>
        <Progress progress={(upload.progress ?? 0) / 100} width={200} />
      </View>
    );
  }
  const isPdf = plan?.mealPlanType === MealPlanTypes.file || plan?.mealPlanType === MealPlanTypes.en;
  const canStart = !isClient && isPlannerEnabled;
  return (
    <View style={styles.screen}>
      <ScrollView
        contentContainerStyle={styles.content}
        refreshControl={
          <RefreshTintedControl onRefresh={() => dispatch(refreshNutritionTab())} refreshing={isRefreshing} />
        }
        showsVerticalScrollIndicator={false}
      >
        {isPdf ? (
          <>
            {canStart && <MealPlannerBanner type={BANNER_TYPE.SWITCH} />}
            <View style={[styles.plan, canStart && styles.belowBanner]}>
              <Image source={mealPlannerImages.pdf} />
              <AnimatedLabel numberOfLines={2} style={styles.name}>{`"${plan.mealPlanName ?? ''}"`}</AnimatedLabel>
              <LinkButton
                onPress={() => dispatch(openPdfDoc())}
                text={file.view.toUpperCase()}
                textStyle={styles.view}
              />
            </View>
          </>
        ) : isLoading ? null : (
          <>
            <View style={styles.empty}>
              <NullScreen size={NullScreen.Size.Medium} text={file.empty(clientName)} type={NullScreen.Type.MealPlan} />
            </View>
            {!isClient && <MealPlannerBanner type={BANNER_TYPE.PDF} />}
            {canStart && <MealPlannerBanner type={BANNER_TYPE.START} />}
          </>
        )}
      </ScrollView>
      <FullScreenLoader inProgress={isBusy} />
    </View>
  );
};

const { dark } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1 },
  // Leaves space to scroll the last banner above the floating buttons.
  content: { flexGrow: 1, paddingBottom: 96 },
  plan: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 24 },
  belowBanner: { marginBottom: 100 },
  name: { fontSize: 19, textAlign: 'center', color: dark },
  view: { fontSize: 17, fontWeight: '500' },
  empty: { flexGrow: 1, minHeight: 150, paddingTop: 24 },
  upload: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24 },
  uploadTitle: { fontSize: 17, color: dark },
});
