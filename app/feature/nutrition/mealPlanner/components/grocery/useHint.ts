import { useRef } from 'react';
import type { View } from 'react-native';
import { showGuide } from '@/ui/guide/showGuide';
import type { GuideName } from '@/ui/guide/types/guide';

/** For a view that a hint points at, wherever it comes to lie. */
export const useHint = (name: GuideName) => {
  const ref = useRef<View>(null);
  const onLayout = () =>
    ref.current?.measureInWindow((x, y, width, height) => {
      if (height) showGuide({ name, config: { triggerLayout: { x, y, width, height } } });
    });
  return { ref, onLayout, collapsable: false };
};
