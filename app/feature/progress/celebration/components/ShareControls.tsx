/*
 * Shows a row of network icons that all share the same picture file. The tapped network only
 * matters for the label, as the target itself is chosen in the phone's dialog.
 */
import { Image, StyleSheet, View } from 'react-native';
import { crashLogger } from '@/core/errors/crashLogger';
import { strings } from '@/core/strings/strings';
import { shareTargets } from '@/feature/progress/celebration/images';
import { alert } from '@/platform/alert/alert';
import { shareFile } from '@/platform/share/shareFile';
import { Touchable } from '@/ui/buttons/Touchable';
import { infoBlock } from '@/ui/dialogs/app/infoBlock';

type Props = {
  /** The path of the picture. */
  uri: string;
};

/**
 * Buttons for social networks. Each opens the phone's own share dialog, because only the phone knows which apps are installed.
 */
export const ShareControls = ({ uri }: Props) => {
  const { errorShare, shareTo } = strings.summary;
  // The result `saved` means that the picture was stored instead of sent, so the user gets a
  // confirmation. Other results pass silently. A failure is logged and shown as an alert, so the
  // promise doesn't reject.
  const share = () =>
    shareFile(uri)
      .then((result) => result === 'saved' && infoBlock.showSavedBlock())
      .catch((error) => {
        crashLogger.recordError(error);
        alert.show({ title: errorShare });
      });
  return (
    <View style={styles.row}>
      {shareTargets.map(({ name, image }) => (
        <Touchable key={name} accessibilityLabel={shareTo(name)} onPress={share}>
          <Image source={image} style={styles.icon} />
        </Touchable>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 20 },
  icon: { width: 48, height: 48 },
});
