import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';

type Props = { disabled: boolean; onApply: () => void; children: ReactNode };

/** The frame of a screen that changes how much of a food a meal has. */
export const ApplyServing = ({ disabled, onApply, children }: Props) => (
  <View style={styles.screen}>
    <Header
      {...buildHeaderProps({
        headerLeft: <BackButton />,
        headerRight: <PrimaryText disabled={disabled} onPress={onApply} text={strings.navbar.apply} />,
      })}
    />
    {children}
  </View>
);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
