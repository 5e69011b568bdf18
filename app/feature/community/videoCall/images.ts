import { buttonIcons } from '@/ui/buttons/images';

/** The images of a call. Those of the buttons have their final colours, the others are tinted by their components. */
export const videoCallImages = {
  audio: { on: require('@/assets/made/videoCall/microphone.png'), off: require('@/assets/made/videoCall/muted.png') },
  video: { on: require('@/assets/made/videoCall/camOn.png'), off: require('@/assets/made/videoCall/camOff.png') },
  flip: { on: require('@/assets/made/videoCall/switchCam.png'), off: require('@/assets/made/videoCall/switchCam.png') },
  end: { on: require('@/assets/made/videoCall/callEnd.png'), off: require('@/assets/made/videoCall/callEnd.png') },
  close: buttonIcons.closeWithoutCircle,
  checkMark: require('@/assets/made/videoCall/checkmark-circle.png'),
  noConnection: require('@/assets/made/videoCall/no-connection.png'),
  muted: require('@/assets/made/videoCall/muted.png'),
  mutedIcon: require('@/assets/made/videoCall/muted-button.png'),
  header: {
    micOn: require('@/assets/made/videoCall/mic-on.png'),
    micOff: require('@/assets/made/videoCall/mic-off.png'),
    speaker: require('@/assets/made/videoCall/speakers.png'),
    airplay: require('@/assets/made/videoCall/airPlay.png'),
  },
  output: {
    speaker: require('@/assets/made/videoCall/audioOutput/Speaker.png'),
    earpiece: require('@/assets/made/videoCall/audioOutput/Earpiece.png'),
    headphone: require('@/assets/made/videoCall/audioOutput/Headphone.png'),
    bluetooth: require('@/assets/made/videoCall/audioOutput/Bluetooth.png'),
  },
  routing: {
    speaker: require('@/assets/made/videoCall/audioRouting/speakers.png'),
    earpiece: require('@/assets/made/videoCall/audioRouting/earpiece.png'),
    headphone: require('@/assets/made/videoCall/audioRouting/headphones.png'),
    bluetooth: require('@/assets/made/videoCall/audioRouting/bluetooth.png'),
  },
};
