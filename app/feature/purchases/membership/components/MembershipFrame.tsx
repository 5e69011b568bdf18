import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { inProgress } from '@/feature/purchases/membership/selectors';
import { getXOLPaymentMethods } from '@/feature/purchases/paymentInfo/actions';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';
import { inProgress as isLoadingMethods } from '@/feature/purchases/paymentInfo/selectors';
import { useAnnouncement } from '@/platform/screenReader/useAnnouncement';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import type { HeaderProps } from '@/ui/navbar/Header';
import { getDisabledButtonColor } from '@/ui/navbar/themeColorGetters';
import { Foot } from '@/ui/screen/Foot';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type ButtonProps = {
  text: string;
  onPress: () => void;
  disabled?: boolean;
  /** What the member must do first. Shown above the button, which is disabled until then. */
  obstacle?: string;
  testID?: string;
};

const { notLoaded } = strings.paymentInfoXOL;

const MainButton = ({ obstacle, disabled, ...button }: ButtonProps) => {
  const dispatch = useDispatch();
  const theme = useTheme();
  const { allowTotalRedesign } = useFeatureFlags();
  const Button = allowTotalRedesign ? XolStyledButton : StyledButton;
  const isLocked = disabled || Boolean(obstacle);
  useAnnouncement(obstacle);
  return (
    <Foot style={styles.foot}>
      <View aria-live="polite">{obstacle && <AnimatedLabel style={styles.notice}>{obstacle}</AnimatedLabel>}</View>
      {/* Not in the place of the main button. Otherwise the second tap of a double tap would pay as soon as the cards are loaded. */}
      {obstacle === notLoaded && (
        <LinkButton
          hitSlop={12}
          linkButtonStyle={styles.retry}
          onPress={() => dispatch(getXOLPaymentMethods())}
          text={strings.dialogs.tryAgain}
        />
      )}
      <Button
        {...button}
        buttonStyle={[styles.button, isLocked && { backgroundColor: getDisabledButtonColor(theme) }]}
        disabled={isLocked}
      />
    </Foot>
  );
};

type Props = {
  title: string;
  /** Changes to the default header. */
  header?: Partial<HeaderProps>;
  children: ReactNode;
  /** Whether to show the loading indicator. It is always shown while the membership is loading. */
  isBusy?: boolean;
  /** Whether the user has typed or selected something. */
  isUnsaved?: boolean;
  /** The screen's main button. */
  button?: ButtonProps;
};

/** The layout of screens on which members change their membership. */
export const MembershipFrame = ({ title, header, children, isBusy = false, isUnsaved = false, button }: Props) => {
  const isSending = useAppSelector(inProgress) || isBusy;
  // After a card was added at a checkout, it is selected as soon as the payment methods are loaded. Covers the screen until
  // then, because a payment would still charge the old card.
  const areMethodsLoading = useAppSelector(isLoadingMethods);
  return (
    <PaymentScreen header={header} isUnsaved={isUnsaved && !isSending} title={title}>
      <KeyboardAvoidingContainer>
        <ScrollView contentContainerStyle={styles.content}>{children}</ScrollView>
        {button && <MainButton {...button} />}
      </KeyboardAvoidingContainer>
      <FullScreenLoader inProgress={isSending || areMethodsLoading} />
    </PaymentScreen>
  );
};

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: 16, padding: 16 },
  foot: {
    paddingHorizontal: 16,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colorTable.colors.lightGrayBorder1,
  },
  notice: { marginTop: 12, fontSize: 14, lineHeight: 20, textAlign: 'center', color: colorTable.colors.inputError },
  retry: { marginVertical: 12 },
  button: { ...column, marginVertical: 16 },
});
