import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { FRAMES, type Frames, getDuration, getFrames } from '@/feature/signIn/loginSequence/screens/frames';
import { STEPS, type Step } from '@/feature/signIn/loginSequence/screens/steps';
import { animate } from '@/ui/kit/motion/animate';

const SLIDE = 280;
const PASS_SLIDE = 600;

type Playing = { frames: Frames; isLooping: boolean };
const NOTHING: Playing = { frames: { start: 0, end: 1 }, isLooping: false };

const move = (value: Animated.Value, toValue: number, duration = SLIDE) =>
  animate(value, { toValue, duration, easing: Easing.inOut(Easing.cubic), useNativeDriver: true }).start();

type Events = {
  /** Called when the step is in place and its animation is ready. */
  onEntered: () => void;
  onGone: () => void;
};

/** Animates a step when it appears and disappears: the text slides, the animation plays, and the buttons fade. */
export const useStepMotion = (step: Step, isLeaving: boolean, { onEntered, onGone }: Events) => {
  const [playing, setPlaying] = useState(NOTHING);
  const [isReady, setReady] = useState(false);
  /** The position of the text: 1 is outside on the right, 0 is in place, -1 is outside on the left. */
  const [position] = useState(() => new Animated.Value(1));
  const [controls] = useState(() => new Animated.Value(0));
  const [portrait] = useState(() => new Animated.Value(0));
  /** The position of the member's pass: 1 is below the screen, 0 is in place. */
  const [pass] = useState(() => new Animated.Value(1));
  const play = (frames: Frames, isLooping = false) => setPlaying({ frames, isLooping });

  type After = (delay: number, run: () => void) => void;
  const show = useEffectEvent((after: After) => {
    position.setValue(1);
    controls.setValue(0);
    portrait.setValue(0);
    const isPass = step === STEPS.DIGITAL_PASSES;
    if (isPass) move(pass, 0, PASS_SLIDE);
    const start = isPass ? PASS_SLIDE : 0;
    after(start, () => {
      move(position, 0);
      move(controls, 1);
    });
    after(start + SLIDE, () => setReady(true));
    const entry = getFrames(step, 'entry');
    if (!entry) return;

    const entered = SLIDE + getDuration(entry.start, entry.end);
    if (step === STEPS.PROFILE_PICTURE) {
      const { middle } = FRAMES.profilePicture;
      after(SLIDE, () => play({ start: entry.start, end: middle.end }));
      after(entered, () => move(portrait, 1, getDuration(middle.start, middle.end)));
    } else {
      after(SLIDE, () => play(entry));
    }
    if (step === STEPS.SETTING_UP) after(entered, () => play(FRAMES.settingUp.middle, true));
    after(entered, onEntered);
  });

  const hide = useEffectEvent((after: After) => {
    setReady(false);
    const leave = getFrames(step, 'leave');
    const duration = leave ? getDuration(leave.start, leave.end) : 0;
    if (leave) play(leave);
    move(portrait, 0, duration);
    after(duration, () => {
      move(position, -1);
      move(controls, 0);
    });
    after(duration + SLIDE, onGone);
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: the animation must start again at each step
  useEffect(() => {
    const timers: ReturnType<typeof setTimeout>[] = [];
    const after: After = (delay, run) => {
      timers.push(setTimeout(run, delay));
    };
    (isLeaving ? hide : show)(after);
    return () => timers.forEach(clearTimeout);
  }, [step, isLeaving]);

  return { playing, isReady, position, controls, portrait, pass };
};
