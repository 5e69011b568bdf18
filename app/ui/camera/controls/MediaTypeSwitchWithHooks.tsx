import { StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { PureButton } from '@/ui/buttons/PureButton';
import { CONTROLS_PANEL_HEIGHT } from '@/ui/camera/controls/ControlsPanelWithHooks';
import { CONTROLS_MEDIA_TYPE, type ControlsMediaType } from '@/ui/camera/controls/types';

type Props = {
  mediaType: ControlsMediaType;
  onSwitchMediaType: (mediaType: ControlsMediaType) => void;
  screenRotated?: boolean;
  visible: boolean;
};

/** Switches between photo and video. It is next to the controls panel. */
export const MediaTypeSwitchWithHooks = ({ mediaType, onSwitchMediaType, screenRotated = false, visible }: Props) => {
  const { bottom, right } = useSafeAreaInsets();
  if (!visible) return null;
  const place: ViewStyle = screenRotated
    ? { top: 0, bottom: 0, right: CONTROLS_PANEL_HEIGHT + right + GAP }
    : { left: 0, right: 0, bottom: CONTROLS_PANEL_HEIGHT + bottom + GAP };
  return (
    <View style={[styles.place, place]}>
      <View style={[styles.choices, screenRotated && styles.column]}>
        {Object.values(CONTROLS_MEDIA_TYPE).map((type) => (
          <View key={type} style={[styles.choice, type === mediaType && styles.chosen]}>
            <PureButton
              onPress={() => onSwitchMediaType(type)}
              style={styles.text}
              text={strings.cameraControls[type]}
              textColor={type === mediaType ? black : white}
              textSize={15}
            />
          </View>
        ))}
      </View>
    </View>
  );
};

const GAP = 12;
const { black, cameraControlsBackground, white } = colorTable.colors;

const styles = StyleSheet.create({
  place: { position: 'absolute', alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  choices: { flexDirection: 'row', padding: 4, borderRadius: 22, backgroundColor: cameraControlsBackground },
  column: { flexDirection: 'column' },
  choice: { borderRadius: 18 },
  chosen: { backgroundColor: white },
  text: { paddingHorizontal: 18, paddingVertical: 8 },
});
