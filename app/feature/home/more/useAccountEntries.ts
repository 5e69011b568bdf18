import type { ImageSourcePropType } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import { AppointmentSource } from '@/common/group/types';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import type { Action } from '@/core/store/action';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { moreScreenImages as images } from '@/feature/home/more/images';
import { openClientRecipes } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { openSavedMeals } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { showOverdueAmount } from '@/feature/purchases/membership/selectors';
import { openPaymentHistory, openPaymentInfo } from '@/feature/purchases/paymentInfo/actions';
import { isPaymentEnabled } from '@/feature/purchases/paymentInfo/selectors';
import { paymentStatuses } from '@/feature/purchases/paymentInfo/types';
import { getClub } from '@/feature/schedule/club/selectors';

export type AccountEntry = {
  id: string;
  name: string;
  imageIcon: ImageSourcePropType;
  /** The current value of the setting. */
  value?: string;
  /** Shows a warning on the entry, for example because a payment is overdue. */
  hasWarning?: boolean;
  hide?: boolean;
  onPress: () => void;
};

const { mealTrackerStrings, moreMenu, paymentInfo, paymentInfoXOL, productOfferStrings } = strings;

/**
 * The entries for a client's account with the business, such as payments and purchases. They are rows in the classic
 * look and tiles in the redesigned look.
 */
export const useAccountEntries = (): AccountEntry[] => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const isBasicMember = useAppSelector(User.isBasicMember);
  const isProspect = useAppSelector(User.isProspectUser);
  const hasClubApp = useAppSelector(Group.hasClubAppAddOn);
  const isBilledByClub = useAppSelector(Group.isXOLGroupEnabled);
  const hasClubShop = useAppSelector(Group.isXolShopServicesEnabled);
  const isPaidOnline = useAppSelector(isPaymentEnabled);
  const takesNoPayments = useAppSelector((state) => state.paymentInfo.paymentStatus === paymentStatuses.notEnabled);
  // The redesigned look shows the session balance only if the member's club is known.
  const hasClub = useAppSelector((state) => (allowTotalRedesign ? Boolean(getClub(state)) : hasClubApp));
  const isBookedInClub = useAppSelector(Group.getAppointmentSource) === AppointmentSource.xol;
  const isOverdue = useAppSelector(showOverdueAmount);
  const card = useAppSelector((state) => state.paymentInfo.card);

  const entry = (
    name: string,
    imageIcon: ImageSourcePropType,
    open: () => Action,
    more: Partial<AccountEntry> = {},
  ) => ({
    id: name,
    name,
    imageIcon,
    onPress: () => {
      dispatch(open());
    },
    ...more,
  });
  return [
    entry(moreMenu.myProfile, images.myProfile, () => navigateTo(RouteNames.MyProfile)),
    entry(
      moreMenu.membershipTitle,
      images.membership,
      () => navigateTo(allowTotalRedesign ? RouteNames.MembershipScreenReimagine : RouteNames.MembershipScreen),
      { hide: !hasClubApp, hasWarning: isOverdue },
    ),
    entry(
      hasClubApp ? paymentInfoXOL.title : paymentInfo.headerTitle,
      images.paymentInformationClient,
      openPaymentInfo,
      {
        value: !hasClubApp && card?.last4 ? `•••• ${card.last4}` : undefined,
        // A club has payment methods only if its members pay through the club system.
        hide: hasClubApp ? !isBilledByClub : takesNoPayments,
      },
    ),
    entry(productOfferStrings.purchases, images.purchase, () => navigateTo(RouteNames.MyPurchase), {
      hide: !isPaidOnline || hasClubApp,
    }),
    entry(paymentInfoXOL.paymentHistory, images.paymentHistory, openPaymentHistory, { hide: !isBilledByClub }),
    entry(moreMenu.sessionBalance, images.sessionCredit, () => navigateTo(RouteNames.SessionBalanceReimagine), {
      hide: !hasClub || !isBookedInClub,
    }),
    entry(
      moreMenu.recurringServices,
      images.recurringServices,
      () => navigateTo(RouteNames.ListRecurringServicesScreen),
      { hide: !hasClubShop || isProspect },
    ),
    entry(moreMenu.checkInHistory, images.checkInHistory, () => navigateTo(RouteNames.CheckInHistory), {
      hide: !hasClubApp,
    }),
    entry(mealTrackerStrings.savedMeals.menuTitle, images.savedMeals, openSavedMeals, { hide: isBasicMember }),
    entry(mealTrackerStrings.mealTabs.recipesHeaderTitle, images.recipes, () => openClientRecipes(false), {
      hide: isBasicMember,
    }),
  ];
};
