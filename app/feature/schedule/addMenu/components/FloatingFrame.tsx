import { createContext, type ReactNode, useContext, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { useAppSelector } from '@/core/store/select';
import { HeadHiders } from '@/feature/community/chatHead/hiders';
import { TAB_BAR_HEIGHT } from '@/feature/schedule/addMenu/components/TabBarSpace';
import { floatingHeight } from '@/feature/schedule/addMenu/floating';
import { Feet, FloatingRoom } from '@/ui/screen/useScroller';

const Place = createContext('');

type Props = { name: string; children: ReactNode };

/**
 * Tells a screen or main tab how much space to leave free at its bottom, in points, because the system's buttons and the
 * floating buttons cover it.
 */
export const FloatingFrame = ({ name, children }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { bottom } = useSafeAreaInsets();
  const screen = useContext(Place);
  const place = screen ? `${screen}/${name}` : name;
  const [hiders, setHiders] = useState(0);
  const [feet, setFeet] = useState(0);
  const height = useAppSelector(floatingHeight(place, allowTotalRedesign, hiders > 0));
  // The floating buttons are placed above the tab bar. They keep this position on screens without a tab bar, so
  // always count its height.
  const tabBar = height && TAB_BAR_HEIGHT;
  const bars = feet ? 0 : bottom;
  return (
    <Place value={place}>
      <HeadHiders value={setHiders}>
        <Feet value={screen ? undefined : setFeet}>
          <FloatingRoom value={screen ? height : height + tabBar + bars}>{children}</FloatingRoom>
        </Feet>
      </HeadHiders>
    </Place>
  );
};
