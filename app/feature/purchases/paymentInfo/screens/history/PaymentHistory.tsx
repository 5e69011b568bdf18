import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  getSecondaryMembersForTheUser,
  getXOLPaymentHistory,
  getXOLPostTransactions,
} from '@/feature/purchases/paymentInfo/actions';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';
import { HeaderTitle, HeaderTitleSecondaryMembers } from '@/feature/purchases/paymentInfo/screens/history/HeaderTitle';
import { PaymentsHistoryListItem } from '@/feature/purchases/paymentInfo/screens/history/PaymentsHistoryListItem';
import { paymentHistory, paymentPOSTransactions, selectedMember } from '@/feature/purchases/paymentInfo/selectors';
import type { PaymentDue, PaymentHistory as Payments, PosTransaction } from '@/feature/purchases/paymentInfo/types';
import { PagedList } from '@/ui/list/PagedList';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { nullScreenImages } from '@/ui/nullScreen/reimagine/images';
import { XolNullScreen } from '@/ui/nullScreen/reimagine/XolNullScreen';
import { BreakPoint } from '@/ui/screen/screenSize';
import { HorizontalPager, type PagerHandle } from '@/ui/tabs/HorizontalPager';
import { Tabs } from '@/ui/tabs/Tabs';
import { XolTabs } from '@/ui/tabs/XolTabs';

const texts = strings.paymentInfoXOL;

const SCREEN_TABS = { PAYMENT_HISTORY: 0, POS_TRANSACTIONS: 1 } as const;
const { PAYMENT_HISTORY, POS_TRANSACTIONS } = SCREEN_TABS;
const tabs = [
  { title: texts.membershipDues, value: PAYMENT_HISTORY },
  { title: texts.inClubTransactions, value: POS_TRANSACTIONS },
];

const Empty = ({ title }: { title: string }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  if (!allowTotalRedesign) {
    return <NullScreen text={texts.paymentsWillAppear} title={title} type={NullScreen.Type.Data} />;
  }
  return (
    <XolNullScreen
      description={texts.paymentsWillAppear}
      icon={nullScreenImages.bag}
      style={styles.empty}
      title={title}
    />
  );
};

/** Failures aren't stored. So if nothing is loading and there is no list, the load has failed. */
const statusOf = (payments: Payments<unknown> | undefined, isLoading: boolean, isGoingOn: boolean) => {
  if (isLoading) return isGoingOn ? Status.LoadingMore : Status.Loading;
  return payments ? Status.Success : Status.Error;
};

type ListProps = {
  payments?: Payments<PaymentDue | PosTransaction>;
  isLoading: boolean;
  load: (loadMore?: boolean) => void;
  /** The text for a payment without a description. */
  name: string;
  emptyTitle: string;
};

const PaymentList = ({ payments, isLoading, load, name, emptyTitle }: ListProps) => {
  const dispatch = useDispatch();
  const [isGoingOn, setGoingOn] = useState(false);
  const begin = (loadMore: boolean) => {
    setGoingOn(loadMore);
    load(loadMore);
  };
  return (
    <PagedList
      data={payments?.data ?? none}
      empty={<Empty title={emptyTitle} />}
      // Payments have no ids, and two payments may be equal.
      keyExtractor={(_, index) => String(index)}
      onNextPage={() => payments?.hasMore && begin(true)}
      onRefresh={() => begin(false)}
      renderItem={({ item }) => (
        <PaymentsHistoryListItem
          date={item.date}
          description={item.description || name}
          onPress={() => dispatch(navigateTo('PaymentHistoryInfoXOL', { payment: item }))}
          paid={item.paid}
        />
      )}
      status={statusOf(payments, isLoading, isGoingOn)}
    />
  );
};

const none: never[] = [];

/** A member's payment history: membership dues, and purchases in the club, also those of other members on the account. */
export const PaymentHistory = () => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const { firstName, lastName } = useAppSelector((state) => User.profile(state));
  const dues = useAppSelector(paymentHistory);
  const purchases = useAppSelector(paymentPOSTransactions);
  const buyer = useAppSelector(selectedMember)?.memberId;
  const { inProgressPaymentHistory, inProgressPOSTransactions, secondaryMembers } = useAppSelector(
    ({ paymentInfo }) => paymentInfo,
  );
  const pageWidth = Math.min(useWindowDimensions().width, BreakPoint.LG);
  const pager = useRef<PagerHandle>(null);
  const [tab, setTab] = useState<number>(PAYMENT_HISTORY);

  const loadDues = (loadMore?: boolean) => dispatch(getXOLPaymentHistory(loadMore));
  const loadPurchases = (loadMore?: boolean) => dispatch(getXOLPostTransactions(loadMore, buyer));
  // biome-ignore lint/correctness/useExhaustiveDependencies: loads only when the screen opens.
  useLayoutEffect(() => {
    dispatch(inPlace(getXOLPaymentHistory()));
    dispatch(inPlace(getXOLPostTransactions(false, buyer)));
    dispatch(getSecondaryMembersForTheUser());
  }, []);

  const name = { firstName, lastName };
  const title = secondaryMembers?.members.length ? (
    <HeaderTitleSecondaryMembers {...name} secondaryMembersData={secondaryMembers} />
  ) : (
    <HeaderTitle {...name} />
  );
  const pages = [
    <PaymentList
      emptyTitle={texts.noDues}
      isLoading={inProgressPaymentHistory}
      key={PAYMENT_HISTORY}
      load={loadDues}
      name={texts.membershipDue}
      payments={dues}
    />,
    <PaymentList
      emptyTitle={texts.noTransactions}
      isLoading={inProgressPOSTransactions}
      // The key changes when another member is selected, which scrolls the list to the top.
      key={buyer ?? POS_TRANSACTIONS}
      load={loadPurchases}
      name={texts.inClubTransaction}
      payments={purchases}
    />,
  ];
  const Bar = allowTotalRedesign ? XolTabs : Tabs;
  return (
    <PaymentScreen header={{ headerTitleReplaceable: false }} title={title}>
      <Bar data={tabs} onChange={(index) => pager.current?.scrollToIndex(index)} selected={tab} />
      <View style={[styles.pages, { width: pageWidth }]}>
        <HorizontalPager
          controlRef={pager}
          data={pages}
          hidePageIndicator
          keyExtractor={(_, index) => String(index)}
          onPageChange={setTab}
          pageWidth={pageWidth}
          renderItem={({ item }) => item}
        />
      </View>
    </PaymentScreen>
  );
};

const styles = StyleSheet.create({
  pages: { flex: 1, alignSelf: 'center' },
  empty: { backgroundColor: colorTable.colors.white },
});
