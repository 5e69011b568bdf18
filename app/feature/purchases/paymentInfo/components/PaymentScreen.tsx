import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { useTheme } from '@/common/theme/theme';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { Card } from '@/ui/form/Card';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { useWayOut } from '@/ui/form/useWayOut';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header, type HeaderProps } from '@/ui/navbar/Header';

type Props = {
  title: ReactNode;
  header?: Partial<HeaderProps>;
  /** Whether there are entries that are neither saved nor being sent. The user is asked before leaving. */
  isUnsaved?: boolean;
  /** If the screen stores its entries, the key under which they are stored. */
  entries?: string;
  children?: ReactNode;
};

/** The layout of the screens for payments. */
export const PaymentScreen = ({ title, header, isUnsaved = false, entries, children }: Props) => {
  const dispatch = useDispatch();
  const leaveFor = useUnsaved(() => isUnsaved, { entries });
  const leave = () => leaveFor(() => dispatch(navigateBack()));
  useWayOut(leave, isUnsaved);
  return (
    <View style={[styles.screen, { backgroundColor: useTheme().appBar.backgroundColor }]}>
      <HideTalkingHead />
      <Header {...buildHeaderProps({ headerTitle: title, headerLeft: <BackButton onPress={leave} />, ...header })} />
      <Card>{children}</Card>
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1 } });
