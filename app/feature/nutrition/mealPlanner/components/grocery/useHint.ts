import { useRef } from 'react';
import type { View } from 'react-native';
import { measurePlace } from '@/platform/measuring/measurePlace';
import { showGuide } from '@/ui/guide/showGuide';
import type { GuideName } from '@/ui/guide/types/guide';

/** Returns the props for a view that a hint points at. Shows the hint when the position of the view is known. */
export const useHint = (name: GuideName) => {
  const ref = useRef<View>(null);
  const onLayout = () =>
    measurePlace(ref.current, (triggerLayout) => {
      if (triggerLayout.height) showGuide({ name, config: { triggerLayout } });
    });
  return { ref, onLayout, collapsable: false };
};
