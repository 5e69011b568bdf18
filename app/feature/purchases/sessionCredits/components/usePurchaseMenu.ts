import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { cancelAutoReNew } from '@/feature/purchases/sessionCredits/actions';
import { canDecline, isLastProduct } from '@/feature/purchases/sessionCredits/purchases';
import { getPurchases } from '@/feature/purchases/sessionCredits/selectors';
import type { ProductSubscription } from '@/feature/purchases/sessionCredits/types';
import { alert } from '@/platform/alert/alert';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { dialogs, moreMenu, sessionTracking: texts } = strings;

/**
 * Returns a function that opens the menu of a purchase. Clients can decline a purchase that hasn't begun, and cancel a running
 * one.
 */
export const usePurchaseMenu = () => {
  const dispatch = useDispatch();
  const showMenu = useActionSheet();
  const isArchivedAfterLast = useAppSelector((state) => Group.settings(state)?.payment?.autoArchiveClient === true);
  const purchases = useAppSelector((state) => getPurchases(state)) ?? [];

  return (purchase: ProductSubscription) => {
    const ask = (title: string, message: string, losesAccess?: boolean) => {
      const end = () => dispatch(cancelAutoReNew(purchase.subscriptionID, losesAccess));
      alert.show({
        title,
        message,
        buttons: [
          { text: dialogs.confirm, onPress: end },
          { text: dialogs.cancel, style: 'cancel' },
        ],
      });
    };
    const decline = () => {
      const losesAccess = isArchivedAfterLast && isLastProduct(purchases);
      ask(texts.declineProductTitle, losesAccess ? texts.looseAccessDescription : texts.deleteDescription, losesAccess);
    };
    const isUpcoming = canDecline(purchase);
    buildActionSheet(
      [
        { option: texts.menuAction.declineProduct, destructive: true, hide: !isUpcoming, action: decline },
        {
          option: texts.menuAction.cancelProductAutoRenew,
          destructive: true,
          hide: isUpcoming,
          action: () => ask(texts.cancelAutoTitle, texts.cancelAutoDescription),
        },
        { option: moreMenu.cancel },
      ],
      showMenu,
    )();
  };
};
