import { useState } from 'react';
import { StatusBar, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { useIsInFront } from '@/common/navigation/useIsInFront';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { appConstants } from '@/core/server/constants';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { acceptMealPlannerTos } from '@/feature/nutrition/mealPlanner/actions/plan';
import { disclaimerFrames } from '@/feature/nutrition/mealPlanner/components/plan/disclaimerFrames';
import { Lottie } from '@/platform/lottie/Lottie';
import { LinkText } from '@/ui/buttons/LinkText';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { CloseButton } from '@/ui/navbar/BackButton';
import { Modal } from '@/ui/screen/Modal';
import { ScrollView } from '@/ui/screen/ScrollView';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { pages, termsAfter, termsBefore, termsLink } = strings.mealPlannerStrings.disclaimer;
const { MEAL_PLAN_DISCLAIMER_AGREE, MEAL_PLAN_DISCLAIMER_STEP1, MEAL_PLAN_DISCLAIMER_STEP2 } = EVENT_ACTION;

const animation = (): object => require('@/assets/animations/mealPlanDisclaimer.json');

type SlideProps = { title: string; description: string; showTOS?: boolean };

const Slide = ({ title, description, showTOS = false }: SlideProps) => {
  const isTrainer = useAppSelector(User.isTrainer);
  const terms = isTrainer ? appConstants.tosTrainersLink : appConstants.tosClientsLink;
  return (
    <ScrollView contentContainerStyle={styles.slide}>
      <AnimatedLabel accessibilityRole="header" style={styles.title}>
        {title}
      </AnimatedLabel>
      <AnimatedLabel style={styles.description}>{description}</AnimatedLabel>
      {showTOS && (
        <AnimatedLabel style={styles.terms}>
          {termsBefore}
          <LinkText onPress={() => void externalLinks.openApp(terms)} style={styles.link} text={termsLink} />
          {termsAfter}
        </AnimatedLabel>
      )}
    </ScrollView>
  );
};

/** Explains generated meal plans on three pages, then asks the user to accept the terms. */
export const MealPlanDisclaimer = ({ show, onClose }: { show: boolean; onClose: () => void }) => {
  const dispatch = useDispatch();
  const { width, height } = useWindowDimensions();
  const [index, setIndex] = useState(0);
  const [frames, setFrames] = useState(disclaimerFrames.pages[0]);
  const isLast = index + 1 === pages.length;
  // While another screen is in front, such as a message, the window is closed, because it would cover that screen.
  const isInFront = useIsInFront();

  const goOn = () => {
    if (isLast) {
      dispatch(acceptMealPlannerTos());
      setFrames({ ...disclaimerFrames.end });
      dispatch(qlUsageThrowEvent(MEAL_PLAN_DISCLAIMER_AGREE));
    } else {
      setIndex(index + 1);
      setFrames(disclaimerFrames.pages[index + 1]);
      dispatch(qlUsageThrowEvent(index ? MEAL_PLAN_DISCLAIMER_STEP2 : MEAL_PLAN_DISCLAIMER_STEP1));
    }
  };
  const { button, ...slide } = pages[index];
  return (
    <Modal animationType="slide" visible={show && isInFront}>
      <StatusBar barStyle="dark-content" />
      <SafeAreaView style={styles.page}>
        <View style={styles.close}>
          <CloseButton onPress={onClose} style={styles.closeIcon} />
        </View>
        <View style={styles.half}>
          <Lottie frames={frames} isLooping={false} size={Math.min(width, height / 2) - 48} source={animation()} />
        </View>
        <View style={styles.half}>
          <Slide key={index} {...slide} showTOS={isLast} />
          <PrimaryButton onPress={goOn} text={button} />
        </View>
      </SafeAreaView>
    </Modal>
  );
};

const { dark, gray3, white } = colorTable.colors;

const styles = StyleSheet.create({
  page: { flex: 1, paddingBottom: 24, backgroundColor: white },
  close: { height: 48, justifyContent: 'center', paddingHorizontal: 12, alignItems: 'flex-start' },
  closeIcon: { tintColor: dark },
  half: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  slide: { gap: 12, paddingHorizontal: 24 },
  title: { fontSize: 24, fontWeight: 'bold', textAlign: 'center', color: dark },
  description: { fontSize: 17, lineHeight: 24, textAlign: 'center', color: gray3 },
  terms: { fontSize: 15, fontWeight: 'bold', textAlign: 'center', color: dark },
  link: { fontSize: 15, fontWeight: 'bold' },
});
