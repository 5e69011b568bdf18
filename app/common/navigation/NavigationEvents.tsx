import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';

/** Calls `onFocus` when its screen comes to the front, and `onBlur` when it leaves the front. Renders nothing. */
export function NavigationEvents({ onFocus, onBlur }: { onFocus?: () => void; onBlur?: () => void }) {
  const navigation = useNavigation();
  useEffect(() => {
    const stops = [
      navigation.addListener('focus', () => onFocus?.()),
      navigation.addListener('blur', () => onBlur?.()),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, [navigation, onFocus, onBlur]);
  return null;
}
