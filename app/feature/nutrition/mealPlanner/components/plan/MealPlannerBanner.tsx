import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openCreateMealPlan } from '@/feature/nutrition/mealPlanner/actions/plan';
import { mealPlannerImages } from '@/feature/nutrition/mealPlanner/mealPlannerImages';
import { openFileBrowser } from '@/feature/people/attachments/actions';
import { MEAL_PLAN_PDF } from '@/feature/people/attachments/types';
import { LinkButton } from '@/ui/buttons/LinkButton';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** What a trainer can add for a client: a PDF, a first generated plan, or a generated plan that replaces a PDF. */
export const BANNER_TYPE = { SWITCH: 'switch', PDF: 'pdf', START: 'start' } as const;
type BannerType = (typeof BANNER_TYPE)[keyof typeof BANNER_TYPE];

export const MealPlannerBanner = ({ type }: { type: BannerType }) => {
  const dispatch = useDispatch();
  const userID = useAppSelector(User.id);
  const { button, text } = strings.mealPlannerStrings.banners[type];
  const isPdf = type === BANNER_TYPE.PDF;
  return (
    <View style={styles.banner}>
      <Image source={isPdf ? mealPlannerImages.upload : mealPlannerImages.soupPlate} style={styles.icon} />
      <View style={styles.texts}>
        <AnimatedLabel style={styles.text}>{text}</AnimatedLabel>
        <LinkButton
          linkButtonStyle={styles.button}
          onPress={() => dispatch(isPdf ? openFileBrowser(userID, MEAL_PLAN_PDF) : openCreateMealPlan())}
          text={button}
          textStyle={styles.buttonText}
        />
      </View>
    </View>
  );
};

const { dark, lightBlue, lightBlue5 } = colorTable.colors;

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    marginHorizontal: 16,
    marginTop: 16,
    padding: 16,
    borderRadius: 12,
    backgroundColor: lightBlue5,
  },
  icon: { width: 32, height: 32, tintColor: lightBlue },
  texts: { flex: 1, gap: 8 },
  text: { fontSize: 15, lineHeight: 20, color: dark },
  button: { alignSelf: 'flex-start' },
  buttonText: { fontSize: 15, fontWeight: '500' },
});
