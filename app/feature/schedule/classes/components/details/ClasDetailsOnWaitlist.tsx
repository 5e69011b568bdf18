import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { ListSection } from '@/ui/list/ListSection';
import { Cp, H6 } from '@/ui/text/Typography';

const { leaveWaitlistButton, onWaitlist } = strings.findAClassReimagineTexts.classDetails;

type Props = {
  visible: boolean;
  /** Leaves the waitlist. */
  onPress: () => void;
  /** Set if the user comes from a notification about a free place. */
  notificationType?: string;
  isFull: boolean;
  isDark?: boolean;
};

/** Tells the member that they are on the waitlist, and lets them leave it. */
export const ClasDetailsOnWaitlist = ({ visible, onPress, notificationType, isFull, isDark }: Props) => {
  if (!visible) return null;
  const { title, description, action, alertTitle, alertDescription, lastSpotTaken } = onWaitlist;
  const ask = () =>
    alert.show({
      title: alertTitle,
      message: alertDescription,
      cancelable: false,
      buttons: [
        { text: strings.dialogs.cancel, style: 'cancel' },
        { text: strings.dialogs.leave, style: 'destructive', onPress },
      ],
    });
  const note = isFull && (
    <Cp style={[styles.note, isDark && styles.light]}>{notificationType ? lastSpotTaken : description}</Cp>
  );
  if (!isDark) {
    return (
      <>
        <ListSection action={{ text: action, onPress: ask }} title={title} />
        {note}
      </>
    );
  }
  return (
    <View style={styles.block}>
      <H6 style={[styles.title, styles.light]}>{title}</H6>
      <XolStyledButton buttonStyle={styles.button} onPress={ask} text={leaveWaitlistButton} />
      {note}
    </View>
  );
};

const styles = StyleSheet.create({
  block: { gap: 12 },
  title: { textAlign: 'center' },
  button: { width: '100%' },
  note: { padding: 16, textAlign: 'center', color: colorTable.colors.grayText },
  light: { color: colors.white },
});
