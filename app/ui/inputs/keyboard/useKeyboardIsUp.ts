import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { system } from '@/platform/system/system';

/** True while the on-screen keyboard is open. Only iOS reports this before the keyboard moves. */
export const useKeyboardIsUp = () => {
  const [isUp, setUp] = useState(false);
  useEffect(() => {
    const [show, hide] = system.isIOS
      ? (['keyboardWillShow', 'keyboardWillHide'] as const)
      : (['keyboardDidShow', 'keyboardDidHide'] as const);
    const listeners = [Keyboard.addListener(show, () => setUp(true)), Keyboard.addListener(hide, () => setUp(false))];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return isUp;
};
