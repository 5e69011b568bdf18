import { type RefObject, useEffect, useEffectEvent } from 'react';
import { Dimensions, type View } from 'react-native';
import { ITEM_HEIGHT } from '@/feature/training/workoutTracker/components/edit/rows';
import { measurePlace } from '@/platform/measuring/measurePlace';
import { showGuide } from '@/ui/guide/showGuide';
import { GUIDE_WORKOUT_TRACKER_STATS, GUIDE_WORKOUT_TRACKER_SUBSTITUTE } from '@/ui/guide/types/names';

const MENU_WIDTH = 48;

/** Shows hints for the menu and the previous results of the first exercise, after the list was rendered. */
export const useGuides = (firstRow: RefObject<View | null>, hasMenu: boolean) => {
  const show = useEffectEvent(() => {
    measurePlace(firstRow.current, ({ x, y: top, width, height }) => {
      const y = top + height - ITEM_HEIGHT;
      const window = Dimensions.get('window');
      // Show no hints if long instructions push the first exercise out of the screen, because the hints point at it.
      if (!height || y + 2 * ITEM_HEIGHT > window.height) return;
      if (hasMenu) {
        const menu = { x: x + width - MENU_WIDTH, y, width: MENU_WIDTH, height: ITEM_HEIGHT };
        showGuide({ name: GUIDE_WORKOUT_TRACKER_SUBSTITUTE, config: { triggerLayout: menu, buttonLabel: 'Next' } });
      }
      showGuide({
        name: GUIDE_WORKOUT_TRACKER_STATS,
        config: { triggerLayout: { x: 0, y: y + 16, width: window.width, height } },
      });
    });
  });
  useEffect(() => {
    const timeout = setTimeout(show, 500);
    return () => clearTimeout(timeout);
  }, []);
};
