import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';

/** What is chosen on a screen. It is saved once the screen is left, whichever way. */
export const useSavedChoice = <Value>(stored: Value, save: (choice: Value) => void) => {
  const navigation = useNavigation();
  const [choice, setChoice] = useState(stored);
  const leave = useEffectEvent(() => save(choice));
  useEffect(() => navigation.addListener('beforeRemove', () => leave()), [navigation]);
  return [choice, setChoice] as const;
};
