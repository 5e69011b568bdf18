import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { Card } from '@/ui/form/Card';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header, type HeaderProps } from '@/ui/navbar/Header';

type Props = { title: ReactNode; header?: Partial<HeaderProps>; children?: ReactNode };

/** The frame of the screens about a member's payments. */
export const PaymentScreen = ({ title, header, children }: Props) => (
  <View style={[styles.screen, { backgroundColor: useTheme().appBar.backgroundColor }]}>
    <HideTalkingHead />
    <Header {...buildHeaderProps({ headerTitle: title, headerLeft: <BackButton />, ...header })} />
    <Card>{children}</Card>
  </View>
);

const styles = StyleSheet.create({ screen: { flex: 1 } });
