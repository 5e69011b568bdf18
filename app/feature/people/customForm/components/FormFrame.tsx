import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import type { DailyCustomForm } from '@/feature/people/customForm/types';
import type { useDailyCustomForm } from '@/feature/people/customForm/useDailyCustomForm';
import { Card } from '@/ui/form/Card';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

type Props = {
  item: ReturnType<typeof useDailyCustomForm>;
  header: Parameters<typeof buildHeaderProps>[0];
  children: (form: DailyCustomForm) => ReactNode;
};

/** The frame of a screen that shows one form, with its loading and error states. */
export const FormFrame = ({ item: { form, inProgress, load, leave }, header, children }: Props) => (
  <View style={[styles.screen, { backgroundColor: useTheme().appBar.backgroundColor }]}>
    <BackHardwareHandler
      onBack={() => {
        leave();
        return true;
      }}
    />
    <Header {...buildHeaderProps(header)} />
    <Card>
      {form && children(form)}
      {!form && !inProgress && <NullScreen onRetry={load} type={NullScreen.Type.SomethingWentWrong} />}
      <FullScreenLoader inProgress={inProgress} />
    </Card>
  </View>
);

const styles = StyleSheet.create({ screen: { flex: 1 } });
