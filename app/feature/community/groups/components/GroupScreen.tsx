import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Card } from '@/ui/form/Card';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';

type Props = {
  title: ReactNode;
  left?: ReactNode;
  right?: ReactNode;
  inProgress?: boolean;
  children?: ReactNode;
};

/** The frame that all group screens share. */
export const GroupScreen = ({ title, left = <BackButton />, right, inProgress, children }: Props) => (
  <FeatureFlagAccessibility>
    <View style={styles.screen}>
      <Header {...buildHeaderProps({ headerTitle: title, headerLeft: left, headerRight: right })} />
      <Card>
        {children}
        <FullScreenLoader inProgress={inProgress} />
      </Card>
    </View>
  </FeatureFlagAccessibility>
);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
