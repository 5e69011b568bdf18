import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Menu, MenuOptions, MenuTrigger } from 'react-native-popup-menu';
import { selectors, useNavigationListen } from '@/common/navigation/navigationService';
import { pickGuide } from '@/ui/guide/guideCatalogue';
import { PopupGuide } from '@/ui/guide/PopupGuide';
import { PopupGuideRenderer } from '@/ui/guide/PopupGuideRenderer';
import { guideRequests } from '@/ui/guide/showGuide';
import type { GuideName, GuideRequest, GuideStep } from '@/ui/guide/types/guide';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { useIsHidden } from '@/ui/screen/Cover';
import { useIsInFront } from '@/ui/screen/windows';

const stay = () => undefined;

const Bubble = ({ step, onEnd }: { step: GuideStep; onEnd: () => void }) => {
  const [isOpen, setOpen] = useState(true);
  const { x, y, width, height } = step.triggerLayout;
  const close = () => {
    setOpen(false);
    return true;
  };
  return (
    <>
      {/* If another screen opens, the hint hides by itself. It appears again later, because the user hasn't read it. */}
      <BackHardwareHandler onBack={close} onCalledAway={stay} />
      <Menu
        // The menu library also calls `onClose` if an open menu is removed, such as at sign-out. Then the user hasn't read the
        // hint, so `onEnd` must not run.
        onClose={isOpen ? undefined : onEnd}
        onOpen={step.onOpen}
        opened={isOpen}
        renderer={PopupGuideRenderer}
        rendererProps={{ placement: step.placement, hideAnchor: step.hideAnchor }}
        style={[styles.control, { left: x, top: y }]}
      >
        <MenuTrigger accessible={false} customStyles={{ triggerOuterWrapper: { width, height } }} disabled />
        <MenuOptions>
          <PopupGuide {...step} onPressHandler={close} testID={step.id} />
        </MenuOptions>
      </Menu>
    </>
  );
};

type Props = { isShow: (name: GuideName) => boolean; completeGuide: (name: GuideName) => void };

type AskedGuide = {
  name: GuideName;
  steps: GuideStep[];
  /**
   * The screen and the tab that were in front when the hint was requested. The hint appears only there, because it points at a
   * component of that screen.
   */
  screen?: string;
  tab?: string;
};

/** Shows the requested hints one after the other. It must start at the top left corner of the window. */
export const Guide = ({ isShow, completeGuide }: Props) => {
  const [guides, setGuides] = useState<AskedGuide[]>([]);

  const screenInFront = useNavigationListen(selectors.currentScreenName);
  const tabInFront = useNavigationListen(selectors.mainTabsFocusedName);
  const isInFront = useIsInFront();
  const isHidden = useIsHidden();
  const add = useEffectEvent(({ name, config }: GuideRequest) => {
    if (!isInFront() || !isShow(name)) return;
    const [screen, tab] = [selectors.currentScreenName(), selectors.mainTabsFocusedName()];
    const guide: AskedGuide = { name, steps: pickGuide(name)(config), screen, tab };
    if (!guide.steps.length) return;
    setGuides((waiting) => (waiting.some((one) => one.name === name) ? waiting : [...waiting, guide]));
  });
  useEffect(() => {
    const subscription = guideRequests.addListener('request', (request) => add(request));
    return () => subscription.remove();
  }, []);

  // The header may request a hint before the tabs are rendered. Such a hint has no `tab`, and appears on any tab.
  const guide = guides.find(({ screen, tab = tabInFront }) => screen === screenInFront && tab === tabInFront);
  if (!guide || isHidden) return null;
  const [step, ...further] = guide.steps;
  const endStep = () => {
    step.onClose?.();
    if (!further.length) completeGuide(guide.name);
    setGuides((waiting) =>
      waiting.flatMap((one) => (one.name !== guide.name ? one : further.length ? { ...one, steps: further } : [])),
    );
  };
  return <Bubble key={step.id} onEnd={endStep} step={step} />;
};

const styles = StyleSheet.create({ control: { position: 'absolute' } });
