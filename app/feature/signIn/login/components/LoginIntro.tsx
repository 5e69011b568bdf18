/*
 * Plays a sequence once after mounting, on top of `LoginBackground`: the logo rises and appears,
 * disappears again, and then the children rise and appear. The logo and the form each have a pair
 * of animated values, `shown` for the opacity and `place` for the vertical offset, which `show`
 * and `rise` drive. The children are mounted from the beginning and are merely transparent until
 * their turn.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { LoginBackground } from '@/feature/signIn/login/components/LoginBackground';
import { animate } from '@/ui/kit/motion/animate';

/**
 * Builds the fade to full opacity but doesn't start it, so that it can be part of a sequence.
 */
const show = (shown: Animated.Value, duration: number, delay = 0) =>
  animate(shown, { toValue: 1, duration, delay, easing: Easing.linear, useNativeDriver: true });
/**
 * Moves from the initial offset to 0, slowing down towards the end.
 */
const rise = (place: Animated.Value, duration: number, delay = 0) =>
  animate(place, { toValue: 0, duration, delay, easing: Easing.out(Easing.cubic), useNativeDriver: true });

/** The intro of the login screen in a business's own edition: the logo fades in and out, then the form slides up. */
export function LoginIntro({ children }: { children: ReactNode }) {
  const { assets } = useTheme();
  // Created in a state initializer, so the same animated values survive each render. New ones
  // would throw the views back to their start.
  const [logo] = useState(() => ({ shown: new Animated.Value(0), place: new Animated.Value(30) }));
  const [form] = useState(() => ({ shown: new Animated.Value(0), place: new Animated.Value(100) }));

  useEffect(() => {
    // Delays count from the start of each step. By these numbers the logo comes in from 200 to 700
    // ms, goes out from 1700 to 2200 ms, and the form arrives by 2500 ms.
    const intro = Animated.sequence([
      Animated.parallel([rise(logo.place, 500, 200), show(logo.shown, 500, 200)]),
      animate(logo.shown, { toValue: 0, duration: 500, delay: 1000, useNativeDriver: true }),
      Animated.parallel([rise(form.place, 300), show(form.shown, 300)]),
    ]);
    intro.start();
    // Ends the sequence if the screen unmounts before it is over.
    return () => intro.stop();
  }, [logo, form]);

  const styleOf = ({ shown, place }: typeof logo) => ({ opacity: shown, transform: [{ translateY: place }] });
  return (
    <LoginBackground>
      <View pointerEvents="none" style={styles.middle}>
        <Animated.Image resizeMode="contain" source={assets.tallLogoUrl} style={[styles.logo, styleOf(logo)]} />
      </View>
      <Animated.View style={[styles.form, styleOf(form)]}>{children}</Animated.View>
    </LoginBackground>
  );
}

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  logo: { width: 280, height: 280 },
  form: { flex: 1 },
});
