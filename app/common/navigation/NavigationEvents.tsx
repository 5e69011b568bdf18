import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';

/** Tells when its screen comes to the front and when it leaves it. Draws nothing. */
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
