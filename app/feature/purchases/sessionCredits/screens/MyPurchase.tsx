import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { useLoadInFront } from '@/common/navigation/useLoadInFront';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';
import { fetchSubscriptionList } from '@/feature/purchases/sessionCredits/actions';
import { PurchaseCard } from '@/feature/purchases/sessionCredits/components/PurchaseCard';
import { usePurchaseMenu } from '@/feature/purchases/sessionCredits/components/usePurchaseMenu';
import { getPurchaseSections } from '@/feature/purchases/sessionCredits/purchases';
import { getPurchases, isLoadingPurchases } from '@/feature/purchases/sessionCredits/selectors';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { Loadable } from '@/ui/loading/Loadable';
import { SectionList } from '@/ui/screen/SectionList';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { productOfferStrings, sessionTracking } = strings;

/** A client's purchases of the trainer's products, main products first. */
export const MyPurchase = ({ route: { params } }: ScreenProps<'MyPurchase'>) => {
  const userID = params?.userID;
  const dispatch = useDispatch();
  const purchases = useAppSelector((state) => getPurchases(state, userID));
  const isLoading = useAppSelector(isLoadingPurchases);
  const status = useAppSelector(({ sessionTracking: { purchasesStatus } }) => purchasesStatus);
  const openMenu = usePurchaseMenu();
  useLoadInFront(fetchSubscriptionList, userID);
  return (
    <PaymentScreen title={productOfferStrings.purchases}>
      <Loadable
        data={purchases && getPurchaseSections(purchases)}
        onRetry={() => dispatch(fetchSubscriptionList(userID))}
        status={status}
      >
        {(sections) => (
          <SectionList
            ItemSeparatorComponent={ListDivider}
            keyExtractor={({ subscriptionID }) => String(subscriptionID)}
            renderItem={({ item }) => <PurchaseCard openMenu={userID ? undefined : openMenu} purchase={item} />}
            renderSectionFooter={({ section: { data, title } }) =>
              data.length ? null : <AnimatedLabel style={styles.none}>{`${sessionTracking.no} ${title}`}</AnimatedLabel>
            }
            renderSectionHeader={({ section }) => <ListSection title={section.title.toUpperCase()} />}
            sections={sections}
            stickySectionHeadersEnabled={false}
          />
        )}
      </Loadable>
      <FullScreenLoader inProgress={isLoading && !!purchases} />
    </PaymentScreen>
  );
};

const styles = StyleSheet.create({ none: { padding: 16, fontSize: 15, color: colorTable.colors.gray3 } });
