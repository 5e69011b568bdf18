import { Image, Pressable, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { bookedImages } from '@/feature/schedule/appointments/images';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { StyledButton } from '@/ui/buttons/StyledButton';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** A pop-up that confirms a booking. A press anywhere closes it. */
export function AppointmentBookedPopup({ route: { params } }: ScreenProps<'AppointmentBookedPopup'>) {
  const { title, name, startTime, endTime, bookedDate, duration, location } = params;
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const close = () => dispatch(navigateBack());
  const time = [startTime, endTime].filter(Boolean).join(' – ');
  const details = [
    [bookedImages.day, bookedDate],
    [bookedImages.time, [time, duration].filter(Boolean).join(', ')],
    [bookedImages.place, location],
  ].filter(([, text]) => text);
  const Button = allowTotalRedesign ? XolStyledButton : StyledButton;
  return (
    <Pressable accessible={false} tabIndex={-1} onPress={close} style={styles.shade}>
      <HideTalkingHead />
      <View
        accessibilityViewIsModal
        aria-label={title}
        role="alertdialog"
        style={[styles.card, allowTotalRedesign && styles.redesigned]}
      >
        <Image source={bookedImages.booked} />
        <AnimatedLabel accessibilityRole="header" style={styles.title}>
          {title}
        </AnimatedLabel>
        {!!name && <AnimatedLabel style={styles.name}>{name}</AnimatedLabel>}
        <View style={styles.details}>
          {details.map(([icon, text]) => (
            <View key={icon} style={styles.detail}>
              <Image source={icon} />
              <AnimatedLabel style={styles.text}>{text}</AnimatedLabel>
            </View>
          ))}
        </View>
        <Button buttonStyle={styles.button} onPress={close} text={strings.dialogs.ok} />
      </View>
    </Pressable>
  );
}

const { dark, gray3, modalBackground, white } = colorTable.colors;

const styles = StyleSheet.create({
  shade: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, backgroundColor: modalBackground },
  card: {
    width: '100%',
    maxWidth: 360,
    alignItems: 'center',
    padding: 24,
    borderRadius: 8,
    backgroundColor: white,
  },
  redesigned: { borderRadius: 24 },
  title: { marginTop: 16, fontSize: 22, fontWeight: '700', textAlign: 'center', color: dark },
  name: { marginTop: 4, fontSize: 17, textAlign: 'center', color: gray3 },
  details: { alignSelf: 'stretch', gap: 12, marginVertical: 24 },
  detail: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { flex: 1, fontSize: 16, color: dark },
  button: { alignSelf: 'stretch' },
});
