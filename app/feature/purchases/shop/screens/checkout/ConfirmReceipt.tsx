/*
 * Shows what was bought, with a button for booking and a link to the agreement. The route only
 * carries an id, and everything else comes from the store: the saved purchase for a recurring
 * service, or the listed package and its preview for a one-time purchase. Both kinds are turned
 * into the same sort of rows. The buttons only dispatch actions, and the receipt's epics do the
 * loading and the navigation.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { MembershipFrame } from '@/feature/purchases/membership/components/MembershipFrame';
import { getEventTypeDetailsById, getRecurringSubscriptionsAgreement } from '@/feature/purchases/shop/actions';
import { ReceiptRow } from '@/feature/purchases/shop/screens/checkout/ReceiptRow';
import { readPackageReceipt, readRecurringReceipt } from '@/feature/purchases/shop/screens/checkout/receipt';
import {
  getPackages,
  getPackagesDetail,
  getRecurringServicePurchaseData,
  inProgress,
} from '@/feature/purchases/shop/selectors';
import { LinkButton } from '@/ui/buttons/LinkButton';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { bookNow, receipt, thankYou, viewAgreement } = strings.xolShopStrings;

/** The receipt of a purchase, with buttons to book the sessions and to see the agreement. */
export const ConfirmReceipt = ({
  route: { params },
}: ScreenProps<'ConfirmReceiptScreen' | 'ConfirmReceiptScreenReimagine'>) => {
  const dispatch = useDispatch();
  const isLoading = useAppSelector(inProgress);
  // The epics pass one of the two ids, and a `recurringServicePlanId` makes this the receipt of a
  // recurring service.
  const { saleItemID = '', recurringServicePlanId } = params;
  // Undefined if the package isn't in the list. The receipt then has no name and no button for
  // booking.
  const sold = useAppSelector(getPackages).find(({ saleItemId }) => saleItemId === saleItemID);
  const preview = useAppSelector((state) => getPackagesDetail(state, saleItemID));
  const bought = useAppSelector(getRecurringServicePurchaseData);
  // The store keeps the last recurring purchase. Without this check the receipt of a package
  // bought afterwards would show that service.
  const service = recurringServicePlanId ? bought : undefined;
  // A service without a type doesn't fall back to a package. Without a type there is nothing to
  // look up, so the button is left out.
  const externalEventTypeID = service ? service.externalEventTypeID : sold?.externalEventTypeID;
  // Each row's name is also its key in the list below, so names must be unique within a receipt.
  const rows = service ? readRecurringReceipt(service) : readPackageReceipt(sold, preview);
  return (
    <MembershipFrame
      button={
        externalEventTypeID
          ? {
              text: bookNow.toUpperCase(),
              // Whether this leads to classes or appointments isn't known yet, because the
              // category only comes with the answer.
              onPress: () => dispatch(getEventTypeDetailsById({ externalEventTypeID })),
            }
          : undefined
      }
      isBusy={isLoading}
      title={receipt}
    >
      <View style={styles.head}>
        <AnimatedLabel style={styles.thanks}>{thankYou}</AnimatedLabel>
        <AnimatedLabel accessibilityRole="header" style={styles.name}>
          {service ? service.recurringServicePlanName : sold?.name}
        </AnimatedLabel>
      </View>
      <View>
        {rows.map((row) => (
          <ReceiptRow key={row.name} {...row} />
        ))}
      </View>
      {recurringServicePlanId && (
        <LinkButton
          onPress={() => dispatch(getRecurringSubscriptionsAgreement({ recurringServicePlanId }))}
          text={viewAgreement}
          textStyle={styles.link}
        />
      )}
    </MembershipFrame>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: 8, paddingVertical: 16 },
  thanks: { fontSize: 15, lineHeight: 20, textAlign: 'center', color: gray3 },
  name: { fontSize: 22, lineHeight: 28, fontWeight: 'bold', textAlign: 'center', color: dark },
  link: { fontSize: 16, fontWeight: 'bold' },
});
