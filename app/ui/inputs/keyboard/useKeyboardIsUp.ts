import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { system } from '@/platform/system/system';

/** Is the on-screen keyboard up? Only an iPhone says so before it moves. */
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
