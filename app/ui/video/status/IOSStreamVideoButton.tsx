import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { CastState, useCastState } from '@/platform/cast/cast';
import { system } from '@/platform/system/system';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';
import { streamVideoButtonImages } from '@/ui/video/status/images';

type Props = {
  /** The player is connected to a TV through AirPlay. */
  airplayConnected?: boolean;
  /* Opens the list of Google Cast devices. */
  openGoogleCast?: () => void;
  /** Opens the list of AirPlay devices. If this is missing, the user isn't asked to choose between AirPlay and Google Cast. */
  openAppleAirplay?: () => void;
};

/** Shows whether a video is playing on a TV, and lets the user select a TV. */
export const IOSStreamVideoButton = ({ airplayConnected = false, openGoogleCast, openAppleAirplay }: Props) => {
  const showActionSheetWithOptions = useActionSheet();
  const castState = useCastState();
  const isCasting = castState === CastState.CONNECTING || castState === CastState.CONNECTED;

  const choose = buildActionSheet(
    [
      { option: 'AirPlay', action: openAppleAirplay },
      { option: 'Chromecast', action: openGoogleCast },
      { option: strings.moreMenu.cancel },
    ],
    showActionSheetWithOptions,
    '',
  );
  const press = () => {
    if (system.isAndroid || isCasting || !openAppleAirplay) openGoogleCast?.();
    else if (airplayConnected) openAppleAirplay();
    else choose();
  };
  const tintColor = isCasting || airplayConnected ? lightBlue : white;
  return (
    <ImageButton
      accessibilityLabel="Play on TV"
      icon={streamVideoButtonImages.cast}
      onPress={press}
      style={[styles.icon, { tintColor }]}
    />
  );
};

const { lightBlue, white } = colorTable.colors;

const styles = StyleSheet.create({ icon: { width: 26, height: 26 } });
