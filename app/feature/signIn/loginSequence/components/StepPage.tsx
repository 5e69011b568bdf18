import type { ReactNode } from 'react';
import { Animated, Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { AddToWalletButton } from '@/feature/purchases/digitalPasses/components/AddToWalletButton';
import { DigitalPassesCard } from '@/feature/purchases/digitalPasses/components/DigitalPassesCard';
import { isLoading } from '@/feature/purchases/digitalPasses/selectors';
import { SetUpProgress } from '@/feature/signIn/loginSequence/components/SetUpProgress';
import { useStepAnimation } from '@/feature/signIn/loginSequence/components/useStepAnimation';
import { useStepMotion } from '@/feature/signIn/loginSequence/components/useStepMotion';
import { images } from '@/feature/signIn/loginSequence/images';
import type { StepTexts } from '@/feature/signIn/loginSequence/screens/settings';
import { STEPS, type Step } from '@/feature/signIn/loginSequence/screens/steps';
import { Lottie } from '@/platform/lottie/Lottie';
import { LottieFiles } from '@/platform/lottie/lottieFiles';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { OnBoardingContent } from '@/ui/launch/onboarding/OnBoardingContent';
import { OnBoardingDescription } from '@/ui/launch/onboarding/OnBoardingDescription';
import { FOOTER_HEIGHT, OnBoardingFooter } from '@/ui/launch/onboarding/OnBoardingFooter';
import { OnBoardingTitle } from '@/ui/launch/onboarding/OnBoardingTitle';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { ScrollView } from '@/ui/screen/ScrollView';

type Props = {
  step: Step;
  texts: StepTexts;
  /** The user's selection. Shown below the title. */
  choice?: ReactNode;
  /** True if the member's pass can be added to the phone's wallet. Only the step with this pass uses it. */
  canAddPass: boolean;
  /** The text of the link below the main button. `undefined` if the step has none. */
  skipText?: string;
  progress: number;
  /** True while the action of the main button is in progress. */
  isBusy: boolean;
  isLeaving: boolean;
  onSubmit: () => void;
  onSkip: () => void;
  onEntered: () => void;
  onGone: () => void;
};

/** Returns the width and height of the animation. */
const useLottieSize = () => {
  const { width, height } = useWindowDimensions();
  return Math.max(160, Math.min(width, height - FOOTER_HEIGHT - 80, 560));
};

/** The page of one step, with its animation, texts and buttons. */
export const StepPage = ({
  step,
  texts,
  choice,
  canAddPass,
  skipText,
  progress,
  isBusy,
  isLeaving,
  onSubmit,
  onSkip,
  ...events
}: Props) => {
  const theme = useTheme();
  const { width, height } = useWindowDimensions();
  const size = useLottieSize();
  const isPass = step === STEPS.DIGITAL_PASSES;
  const isAddingPass = useAppSelector(isLoading);
  const isMale = useAppSelector((state) => User.sex(state) === 'male');
  const source = useStepAnimation(
    theme.type === 'light-content' ? LottieFiles.OnboardingDark : LottieFiles.OnboardingLight,
  );
  const { playing, isReady, position, controls, portrait, pass } = useStepMotion(step, isLeaving, events);
  // Links have their own colour, because the background colour of the buttons is too bright for text in the redesigned look.
  const linkColor = getButtonLinkTextColor(theme);
  const translateX = position.interpolate({ inputRange: [-1, 1], outputRange: [-width, width] });
  const translateY = pass.interpolate({ inputRange: [0, 1], outputRange: [0, height] });

  return (
    <View style={styles.page}>
      <OnBoardingContent>
        {isPass ? (
          <Animated.View style={[styles.wide, { transform: [{ translateY }] }]}>
            <ScrollView contentContainerStyle={styles.pass}>
              <DigitalPassesCard hasTimer={false} isConvertDisplay={false} />
            </ScrollView>
          </Animated.View>
        ) : (
          <View style={{ width: size, height: size }}>
            {source && (
              <Lottie
                frames={playing.frames}
                isLooping={playing.isLooping && texts.showProgressbar}
                size={size}
                source={source}
              />
            )}
            <Animated.View pointerEvents="none" style={[styles.portrait, { opacity: portrait }]}>
              <Image
                source={isMale ? images.profilePictureMale : images.profilePictureFemale}
                style={{ width: size / 2, height: size / 2, marginBottom: size / 25 }}
              />
            </Animated.View>
          </View>
        )}
      </OnBoardingContent>
      <OnBoardingFooter hasTitle={texts.title !== ''}>
        <Animated.View style={[styles.texts, { transform: [{ translateX }] }]}>
          {texts.title !== '' && (
            <OnBoardingTitle text={texts.title.replace(/\r ?/, '\n')} textColor={theme.texts.title.color} />
          )}
          {choice}
          <OnBoardingDescription text={texts.description.replace(/\s+/g, ' ')} textColor={theme.texts.p.color} />
        </Animated.View>
        <Animated.View style={[styles.controls, { opacity: controls }]}>
          {texts.showProgressbar ? (
            <SetUpProgress progress={progress} />
          ) : (
            <>
              {isPass ? (
                canAddPass && <AddToWalletButton buttonStyle={{ width: Math.min(width - 32, 392) }} />
              ) : (
                <StyledButton
                  buttonStyle={styles.button}
                  disabled={!isReady || isBusy}
                  onPress={onSubmit}
                  testID={TEST_ID.LOGIN_SEQ.SUBMIT}
                  text={texts.submitText}
                  textStyle={styles.buttonText}
                />
              )}
              <LinkButton
                disabled={!texts.showSkip || !isReady}
                linkButtonStyle={styles.link}
                linkColors={{ textColor: linkColor, disabledColor: linkColor }}
                onPress={onSkip}
                testID={TEST_ID.LOGIN_SEQ.SKIP}
                text={texts.showSkip ? (skipText ?? strings.onboarding.next) : ' '}
                textStyle={styles.linkText}
              />
            </>
          )}
        </Animated.View>
      </OnBoardingFooter>
      <FullScreenLoader inProgress={isAddingPass} />
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  wide: { flex: 1, width: '100%' },
  pass: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: 16 },
  portrait: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  texts: { alignItems: 'center' },
  controls: { alignItems: 'center', marginTop: 24 },
  button: { minWidth: 280, minHeight: 52 },
  buttonText: { fontWeight: '700' },
  link: { minWidth: 120, height: 44, marginTop: 8, marginBottom: 4 },
  linkText: { fontSize: 16, fontWeight: '700' },
});
