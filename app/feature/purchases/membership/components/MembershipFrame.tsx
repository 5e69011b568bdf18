import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { inProgress } from '@/feature/purchases/membership/selectors';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import type { HeaderProps } from '@/ui/navbar/Header';
import { getDisabledButtonColor } from '@/ui/navbar/themeColorGetters';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

type Props = {
  title: string;
  /** What differs from the header of other screens. */
  header?: Partial<HeaderProps>;
  children: ReactNode;
  /** Besides the membership, the screen waits for something else. */
  isBusy?: boolean;
  /** What the screen is there for. */
  button?: { text: string; onPress: () => void; disabled?: boolean; testID?: string };
};

/** A screen on which members change something about their membership. */
export const MembershipFrame = ({ title, header, children, isBusy = false, button }: Props) => {
  const theme = useTheme();
  const { allowTotalRedesign } = useFeatureFlags();
  const isLoading = useAppSelector(inProgress);
  const Button = allowTotalRedesign ? XolStyledButton : StyledButton;
  return (
    <PaymentScreen header={header} title={title}>
      <ScrollView contentContainerStyle={styles.content}>{children}</ScrollView>
      {button && (
        <SafeAreaView edges={['bottom']} style={styles.foot}>
          <Button
            {...button}
            buttonStyle={[styles.button, button.disabled && { backgroundColor: getDisabledButtonColor(theme) }]}
          />
        </SafeAreaView>
      )}
      <FullScreenLoader inProgress={isLoading || isBusy} />
    </PaymentScreen>
  );
};

const styles = StyleSheet.create({
  content: { gap: 16, padding: 16 },
  foot: {
    paddingHorizontal: 16,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colorTable.colors.lightGrayBorder1,
  },
  button: { ...column, marginVertical: 16 },
});
