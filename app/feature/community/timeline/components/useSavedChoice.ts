import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';

/** Holds the selected value of a screen, and saves it when the screen closes in any way. */
export const useSavedChoice = <Value>(stored: Value, save: (choice: Value) => void) => {
  const navigation = useNavigation();
  const [choice, setChoice] = useState(stored);
  const leave = useEffectEvent(() => save(choice));
  useEffect(() => navigation.addListener('beforeRemove', () => leave()), [navigation]);
  return [choice, setChoice] as const;
};
