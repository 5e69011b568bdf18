import { type RefObject, useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { setDashConfigration } from '@/feature/progress/progressTiles/actions';
import { ConfigurableMenu } from '@/feature/progress/progressTiles/components/ConfigurableMenu';
import { ProgressTile } from '@/feature/progress/progressTiles/components/ProgressTile';
import { progressImages } from '@/feature/progress/progressTiles/images';
import {
  type MenuSection,
  tilesConfigurationSectionList,
  toTiles,
} from '@/feature/progress/progressTiles/menuSections';
import { getShownTiles, getTilesConfigurationState } from '@/feature/progress/progressTiles/selectors';
import { GAP, getTileSize, SIDE } from '@/feature/progress/progressTiles/tileSize';
import { measurePlace } from '@/platform/measuring/measurePlace';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { showGuide } from '@/ui/guide/showGuide';
import { GUIDE_TIMELINE_ARRANGE_TILES } from '@/ui/guide/types/names';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { BreakPoint } from '@/ui/screen/screenSize';
import { SectionTitle } from '@/ui/text/SectionTitle';

const { arrangeTiles, myProgress, noTiles } = strings.clientDashboard;

/** The height of the area at the bottom of the screen that the tab bar and the buttons above it can cover. */
const COVERED = 200;

/**
 * Shows a hint about arranging tiles if the button is visible. The hint has a component of its own, because it must
 * render again whenever the keyboard changes the window's height, and the tiles needn't.
 */
const ArrangeGuide = ({ button }: { button: RefObject<View | null> }) => {
  const { height } = useWindowDimensions();
  const end = height - useSafeAreaInsets().bottom - COVERED;
  useEffect(() => {
    measurePlace(button.current, (triggerLayout) => {
      const { width, y, height } = triggerLayout;
      if (width > 0 && y > 0 && y + height < end) {
        showGuide({ name: GUIDE_TIMELINE_ARRANGE_TILES, config: { triggerLayout } });
      }
    });
  }, [button, end]);
  return null;
};

type Props = {
  /** True if the home is in front, isn't scrolling, and everything above this section has loaded. */
  canShowGuide?: boolean;
};

/** The tiles that the client has chosen for the home, with a button to arrange them. */
export const MyProgress = ({ canShowGuide = false }: Props) => {
  const dispatch = useDispatch();
  const { width } = useWindowDimensions();
  const kinds = useAppSelector(getShownTiles);
  const saved = useAppSelector(getTilesConfigurationState);
  const sections = useAppSelector(tilesConfigurationSectionList);
  const inProgress = useAppSelector(({ clientDashboard }) => clientDashboard.configuration.inProgress);
  const [isArranging, setArranging] = useState(false);
  const button = useRef<View>(null);

  const size = getTileSize(width);
  const save = (arranged: MenuSection[]) => {
    setArranging(false);
    dispatch(setDashConfigration(toTiles(arranged, saved)));
    dispatch(qlUsageThrowEvent(EVENT_ACTION.DASHBOARD_ARRANGE_TILES));
  };
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <SectionTitle>{myProgress}</SectionTitle>
        <View collapsable={false} ref={button}>
          <LinkButton
            accessibilityLabel={arrangeTiles}
            icon={progressImages.settings}
            iconStyle={styles.icon}
            onPress={() => setArranging(true)}
          />
        </View>
      </View>
      {kinds.length > 0 ? (
        <View style={styles.grid}>
          {kinds.map((kind) => (
            <ProgressTile key={kind} size={size} type={kind} />
          ))}
        </View>
      ) : (
        <View style={{ minHeight: size.height }}>
          {!inProgress && (
            <NullScreen
              onRetry={() => setArranging(true)}
              retryText={noTiles.button}
              size={NullScreen.Size.Medium}
              text={noTiles.text}
              title={noTiles.title}
              type={NullScreen.Type.Data}
            />
          )}
          <FullScreenLoader inProgress={inProgress} overlayColor="transparent" />
        </View>
      )}
      {canShowGuide && <ArrangeGuide button={button} />}
      <ConfigurableMenu data={sections} onCancel={() => setArranging(false)} onSave={save} visible={isArranging} />
    </View>
  );
};

const styles = StyleSheet.create({
  section: { width: '100%', maxWidth: BreakPoint.LG, paddingHorizontal: SIDE },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  icon: { width: 20, height: 20 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
});
