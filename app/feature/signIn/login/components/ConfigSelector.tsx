/*
 * Draws a dialog over a translucent backdrop, in which a server endpoint is picked and then
 * applied. The picked name stays in local state until the Apply button writes it with
 * `setEndpoint`, and the restart follows from the alert's button. The close button and a cancelled
 * picker both call `onDone` without writing anything, so a picked but unapplied endpoint is lost
 * when the caller unmounts the dialog.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { endpoints, getEndpoint, setEndpoint } from '@/core/server/endpoints';
import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';
import { restart } from '@/platform/restart/restart';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { buttonIcons } from '@/ui/buttons/images';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { PickerListWithHooks } from '@/ui/pickers/PickerListWithHooks';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { dark, lightBlue, white } = colorTable.colors;
/**
 * The name serves as both value and label, so what the picker saves can go to `setEndpoint`
 * unchanged.
 */
const choices = endpoints.map((name) => ({ value: name, label: name }));

/** Lets developers choose the server that the app connects to. */
export function ConfigSelector({ onDone }: { onDone: () => void }) {
  // `getEndpoint` is passed uncalled, so React runs it once, on mount, and later renders keep the
  // picked name.
  const [endpoint, choose] = useState(getEndpoint);
  const apply = () => {
    // Written before the alert appears, so the new endpoint is already set when `restart` runs
    // from the button.
    setEndpoint(endpoint);
    alert.show({
      title: 'Apply config changes',
      message: 'App will restart',
      buttons: [{ text: strings.dialogs.ok, style: 'cancel', onPress: restart }],
    });
  };
  return (
    <View style={styles.overlay}>
      <View style={styles.box}>
        <View style={styles.header}>
          <ImageButton
            accessibilityLabel={strings.dialogs.close}
            hitSlop={12}
            icon={buttonIcons.close}
            onPress={onDone}
            style={styles.close}
          />
          <AnimatedLabel style={styles.title}> Config Selector</AnimatedLabel>
        </View>
        <View style={styles.row}>
          <AnimatedLabel style={styles.label}>Server Endpoint: </AnimatedLabel>
          <PickerListWithHooks
            data={choices}
            defaultValue={endpoint}
            onCancel={onDone}
            onSave={choose}
            touchable={false}
          >
            <LinkButton linkColors={{ textColor: lightBlue }} text={endpoint} textStyle={styles.label} />
          </PickerListWithHooks>
        </View>
        <PrimaryButton buttonStyle={styles.apply} onPress={apply} text="Apply" />
      </View>
    </View>
  );
}

/**
 * `overflow: 'hidden'` on the box cuts the coloured header to the rounded corners.
 */
const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: '#FFFFFFB3' },
  box: { width: 300, paddingBottom: 16, borderRadius: 8, overflow: 'hidden', backgroundColor: white },
  header: { flexDirection: 'row', alignItems: 'center', height: 40, paddingHorizontal: 12, backgroundColor: lightBlue },
  close: { width: 16, height: 16, tintColor: white },
  title: { marginLeft: 8, fontSize: 16, fontWeight: '500', color: white },
  row: { flexDirection: 'row', alignItems: 'center', padding: 16 },
  label: { fontSize: 16, color: dark },
  apply: { alignSelf: 'center', minWidth: 80, width: 80, marginTop: 24 },
});
