import { useContext, useEffect, useRef, useState } from 'react';
import { Animated, type GestureResponderEvent, Keyboard } from 'react-native';
import { longPressFeedback } from '@/common/feedback/haptic';
import { devicePermissions } from '@/core/permissions/devicePermissions';
import { useVoiceMessageCotroller } from '@/feature/community/messenger/components/voice/useVoiceMessageCotroller';
import { STATE_FLAG, voiceMessageContext } from '@/feature/community/messenger/components/voice/voiceMessageStore';
import type { Recording } from '@/feature/community/messenger/types';

/** A touch that takes more than this many milliseconds isn't a tap. */
const HOLD = 150;
/** How far the user has to drag the button to lock or cancel the recording, in points. */
const FAR = 100;

const { MICROPHONE } = devicePermissions.PERMISSION_LIST;

/**
 * Records while the user's finger is down. Dragging it up locks the recording, dragging it to the left cancels the recording.
 */
export const useHold = (send: (made: Recording) => void) => {
  const controller = useVoiceMessageCotroller();
  const { getValue, setValue } = useContext(voiceMessageContext);
  const [positionXY] = useState(() => new Animated.ValueXY());
  const touch = useRef({ isDown: false, x: 0, y: 0 });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const lock = () => {
    setValue((latest) => ({ ...latest, isLocked: latest.state === STATE_FLAG.RECORDING }));
    // Closes the keyboard only when the recording is locked. Closing it earlier would have moved the composer under the user's
    // finger.
    Keyboard.dismiss();
  };
  const begin = () =>
    devicePermissions.request(MICROPHONE, () => {
      // If the system has asked for permission to use the microphone, this has interrupted the touch. So explain the button
      // instead of recording.
      if (!touch.current.isDown) return controller.closeRecorderAndShowGuide();
      longPressFeedback();
      controller.startRecorder();
    });
  const beginHandsFree = () =>
    devicePermissions.request(MICROPHONE, () => {
      controller.startRecorder();
      lock();
    });

  const press = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    touch.current = { isDown: true, x: pageX, y: pageY };
    positionXY.setValue({ x: 0, y: 0 });
    timer.current = setTimeout(() => {
      timer.current = undefined;
      begin();
    }, HOLD);
  };
  const move = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    const { state, isLocked } = getValue();
    if (state !== STATE_FLAG.RECORDING || isLocked) return;
    const [x, y] = [pageX - touch.current.x, pageY - touch.current.y];
    positionXY.setValue({ x, y });
    if (Math.min(x, y) > -FAR) return;
    longPressFeedback();
    if (y < x) lock();
    else controller.cancelRecorder();
  };
  const release = async () => {
    touch.current.isDown = false;
    const { isCanceled, isLocked, showGuide } = getValue();
    if (timer.current) {
      clearTimeout(timer.current);
      timer.current = undefined;
      return showGuide ? controller.closeRecorder() : controller.closeRecorderAndShowGuide();
    }
    if (isCanceled) return controller.closeRecorder();
    const made = isLocked ? undefined : await controller.stopRecorder();
    if (made) send(made);
  };
  /** Called when the system takes over the touch. Ends the recording, unless it is locked. */
  const terminate = () => {
    touch.current.isDown = false;
    clearTimeout(timer.current);
    timer.current = undefined;
    if (getValue().isCanceled) controller.closeRecorder();
    else if (!getValue().isLocked) controller.stopRecorder(true);
  };

  return {
    positionXY,
    beginHandsFree,
    responder: {
      onStartShouldSetResponder: () => true,
      onResponderTerminationRequest: () => false,
      onResponderGrant: press,
      onResponderMove: move,
      onResponderRelease: release,
      onResponderTerminate: terminate,
    },
  };
};
