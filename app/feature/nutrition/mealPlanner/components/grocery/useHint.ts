import { useRef } from 'react';
import type { View } from 'react-native';
import { measurePlace } from '@/platform/measuring/measurePlace';
import { showGuide } from '@/ui/guide/showGuide';
import type { GuideName } from '@/ui/guide/types/guide';

/** Shows the hint `name`, which points at a view. The view needs the returned props, so that the hint knows its position. */
export const useHint = (name: GuideName) => {
  const ref = useRef<View>(null);
  const onLayout = () =>
    measurePlace(ref.current, (triggerLayout) => {
      if (triggerLayout.height) showGuide({ name, config: { triggerLayout } });
    });
  return { ref, onLayout, collapsable: false };
};
