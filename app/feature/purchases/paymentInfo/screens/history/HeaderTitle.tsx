import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useTheme } from '@/common/theme/theme';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getXOLPostTransactions, setPaymentInfoSelectedMemberId } from '@/feature/purchases/paymentInfo/actions';
import { getHeaderDropdownData } from '@/feature/purchases/paymentInfo/history';
import { selectedMember } from '@/feature/purchases/paymentInfo/selectors';
import type { SecondaryMembers } from '@/feature/purchases/paymentInfo/types';
import { HeaderDropdownTitle } from '@/ui/menus/header/HeaderDropdownTitle';
import { HeaderTitle as Title } from '@/ui/navbar/HeaderTitle';
import { getAppBarTitleColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { paymentHistory, primary } = strings.paymentInfoXOL;

type Name = { firstName?: string; lastName?: string };

/** "Mia L.", or only the name that is known. */
const shortNameOf = ({ firstName, lastName }: Name) =>
  [firstName, lastName && `${lastName.charAt(0)}.`].filter(Boolean).join(' ');

export const HeaderTitle = (name: Name) => {
  const color = getAppBarTitleColor(useTheme());
  return (
    <View style={styles.title}>
      <Title>{shortNameOf(name)}</Title>
      <AnimatedLabel style={[styles.subTitle, { color }]}>{paymentHistory}</AnimatedLabel>
    </View>
  );
};

/** Lets the primary member of an account see the purchases of the other members. */
export const HeaderTitleSecondaryMembers = ({
  secondaryMembersData,
  firstName = '',
  lastName = '',
}: Name & { secondaryMembersData: SecondaryMembers }) => {
  const dispatch = useDispatch();
  const selected = useAppSelector(selectedMember);
  const choose = (value: string) => {
    const memberId = value === primary ? undefined : value;
    dispatch(setPaymentInfoSelectedMemberId(memberId));
    dispatch(inPlace(getXOLPostTransactions(undefined, memberId)));
  };
  return (
    <HeaderDropdownTitle
      alignCenter
      data={[{ data: getHeaderDropdownData(secondaryMembersData, firstName, lastName) }]}
      headerStyle={styles.choice}
      onPress={({ value }) => choose(value)}
      subTitle={paymentHistory}
      title={shortNameOf(selected ?? { firstName, lastName })}
    />
  );
};

const styles = StyleSheet.create({
  title: { alignItems: 'center' },
  subTitle: { fontSize: 12 },
  choice: { alignItems: 'flex-start', paddingRight: 8 },
});
