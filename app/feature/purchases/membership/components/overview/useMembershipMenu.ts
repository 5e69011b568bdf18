/*
 * Builds the function that opens the membership's action sheet. Selectors decide which actions are
 * hidden, and the redesign flag chooses between two lists with different texts and targets. The
 * classic branch returns whatever buildActionSheet gives; the redesigned one may return undefined,
 * so callers must check before they offer a menu button.
 */
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import {
  downloadMembershipPdf,
  goToSelfFreezeScreen,
  goToUnfreezeMembershipScreen,
} from '@/feature/purchases/membership/actions';
import { useMembershipOverDue } from '@/feature/purchases/membership/components/useMembershipOverDue';
import {
  isChangeMembershipPlanAllowed,
  showFreezeMembershipScreen,
  showSelfCancelScreen,
  showUnfreezeMembershipScreen,
} from '@/feature/purchases/membership/selectors';
import { listRightArrowImages } from '@/ui/list/images';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { manage, moreMenu: texts } = strings.membership;
const { cancel, moreOptions } = strings.moreMenu;

/** The menu of actions that the club allows for a membership. Guests have no membership, so they have no actions. */
export const useMembershipMenu = () => {
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();
  const { allowTotalRedesign } = useFeatureFlags();
  const { action: cancelMembership } = useMembershipOverDue();
  const isProspect = useAppSelector(User.isProspectUser);
  // The selector hooks stand to the left of ||, so they run on each render. With isProspect first,
  // || would skip them for a guest, and the number of hooks would change when the user type does.
  // A guest gets true for all four.
  const hide = {
    freeze: !useAppSelector(showFreezeMembershipScreen) || isProspect,
    unfreeze: !useAppSelector(showUnfreezeMembershipScreen) || isProspect,
    cancel: !useAppSelector(showSelfCancelScreen) || isProspect,
    change: !useAppSelector(isChangeMembershipPlanAllowed) || isProspect,
  };
  const freeze = () => dispatch(goToSelfFreezeScreen());
  // Dispatches two actions on one press: the way to the unfreeze screen first, then the usage
  // event. The freeze action sends no such event from here.
  const unfreeze = () => {
    dispatch(goToUnfreezeMembershipScreen());
    dispatch(qlUsageThrowEvent(EVENT_ACTION.XOL_UNFREEZE_MEMBERSHIP_REQUEST));
  };

  // The download and cancel entries of this list carry no hide flag, so it has something to show
  // even if the four membership actions are hidden.
  if (!allowTotalRedesign) {
    const options = [
      { option: texts.downloadPDF, action: () => dispatch(downloadMembershipPdf()) },
      { option: texts.freeze, action: freeze, hide: hide.freeze },
      { option: texts.unfreezeMembership, action: unfreeze, hide: hide.unfreeze },
      { option: texts.cancel, action: cancelMembership, hide: hide.cancel },
      {
        option: texts.changePlan,
        action: () => dispatch(navigateTo(RouteNames.ShowMembershipPlansScreen)),
        hide: hide.change,
      },
      { option: cancel },
    ];
    return buildActionSheet(options, showActionSheetWithOptions, moreOptions);
  }
  // This list has no download entry and no entry that just closes the sheet, so all of it can be
  // hidden. For a member who may only freeze and cancel, the hide values are true, false, true,
  // false, so there is a menu. The map at the end gives each option the same arrow on the right.
  const options = [
    {
      option: texts.changeMembership,
      action: () => dispatch(navigateTo(RouteNames.ShowMembershipPlanScreenReimagine)),
      hide: hide.change,
    },
    { option: texts.freezePlan, action: freeze, hide: hide.freeze },
    { option: texts.unfreezePlan, action: unfreeze, hide: hide.unfreeze },
    {
      option: texts.cancelPlan,
      // Members first choose between a freeze and a cancellation. If they can't freeze their membership, goes straight to the
      // cancellation.
      action: hide.freeze ? cancelMembership : () => dispatch(navigateTo(RouteNames.CancelOrFreezeMembershipReimagine)),
      hide: hide.cancel,
    },
  ].map((option) => ({ ...option, rightIcon: [listRightArrowImages.back] }));
  // Returns no menu if the user has no actions.
  return options.every(({ hide }) => hide) ? undefined : buildActionSheet(options, showActionSheetWithOptions, manage);
};
