import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { EVENT_ACTION } from '@/core/usage/types';
import { DaysLeft } from '@/feature/purchases/convertProspect/components/DaysLeft';
import { useGoToPayment } from '@/feature/purchases/makePayment/components/useGoToPayment';
import { CancelAutoRenew } from '@/feature/purchases/membership/components/overview/CancelAutoRenew';
import { useLoadMembership } from '@/feature/purchases/membership/components/overview/useLoadMembership';
import { useMembershipMenu } from '@/feature/purchases/membership/components/overview/useMembershipMenu';
import { formatDateToLocal, getMembershipSections } from '@/feature/purchases/membership/overview';
import { getMembership, inProgress, isMembershipKnown } from '@/feature/purchases/membership/selectors';
import {
  type MembershipRow,
  type MembershipSection,
  MembershipStatus,
  MembershipViewActionTypes,
} from '@/feature/purchases/membership/types';
import { PaymentHistoryInfoItem } from '@/feature/purchases/paymentInfo/components/PaymentHistoryInfoItem';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';
import { buttonIcons } from '@/ui/buttons/images';
import { ListSection } from '@/ui/list/ListSection';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.membership;

const SectionHeader = ({ section: { title, data, action } }: { section: MembershipSection }) => {
  const pay = useGoToPayment(EVENT_ACTION.XOL_VIEW_MAKE_PAYMENT_PROFILE);
  const { lastAccessDate, membershipStatus } = useAppSelector(getMembership) ?? {};
  const isFirst = data[0].id === 1;
  const isEnding = isFirst && lastAccessDate && membershipStatus === MembershipStatus.PendingCancellation;
  return (
    <View style={isFirst ? styles.first : styles.section}>
      {isEnding && (
        <AnimatedLabel style={styles.note}>
          {texts.cancel.processingMessage(formatDateToLocal(lastAccessDate))}
        </AnimatedLabel>
      )}
      <ListSection
        action={
          action === MembershipViewActionTypes.MAKE_A_PAYMENT ? { text: texts.makeAPayment, onPress: pay } : undefined
        }
        title={title}
      />
    </View>
  );
};

const Row = ({ title, value, isOverdue }: MembershipRow) =>
  title ? (
    <PaymentHistoryInfoItem
      image={isOverdue ? buttonIcons.warning : undefined}
      title={title}
      value={value}
      warning={value === texts.cancel.cancellationPending}
    />
  ) : null;

/** The membership screen of the classic design. */
export const MembershipScreen = () => {
  const load = useLoadMembership();
  const openMenu = useMembershipMenu();
  const isLoading = useAppSelector(inProgress);
  const isKnown = useAppSelector(isMembershipKnown);
  const sections = useAppSelector(getMembershipSections);
  const drawContent = () => {
    if (!sections.length) {
      const { Connection, NoMembershipData } = NullScreen.Type;
      return isLoading ? null : <NullScreen onRetry={load} type={isKnown ? NoMembershipData : Connection} />;
    }
    return (
      <ScrollView contentContainerStyle={styles.list}>
        <DaysLeft />
        {sections.map((section) => (
          <Fragment key={section.title}>
            <SectionHeader section={section} />
            {section.data.map((row) => (
              <Row key={row.id} {...row} />
            ))}
          </Fragment>
        ))}
        <CancelAutoRenew />
      </ScrollView>
    );
  };
  return (
    <PaymentScreen header={{ headerRight: <MoreButton onPress={openMenu} /> }} title={strings.moreMenu.membershipTitle}>
      {drawContent()}
      <FullScreenLoader inProgress={isLoading} />
    </PaymentScreen>
  );
};

const styles = StyleSheet.create({
  list: { ...column, paddingBottom: 32 },
  section: { paddingTop: 32 },
  first: { gap: 16, paddingTop: 8 },
  note: { paddingHorizontal: 16, fontSize: 15, lineHeight: 22, color: colorTable.colors.inputError },
});
