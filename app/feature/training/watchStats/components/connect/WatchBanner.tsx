/*
 * Stacks two blocks: the slides of `infoList`, which are always there, and the picker for watch
 * faces. The second needs both a constant from the server module and a paired watch. `WatchBridge`
 * is asked for the pairing once, on mount, and its answer goes into the state that the render
 * reads.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import type { IconDefinition } from '@/common/theme/types';
import { appConstants } from '@/core/server/constants';
import { strings } from '@/core/strings/strings';
import { SlideRow } from '@/feature/training/watchStats/components/connect/SlideRow';
import { WatchFacePicker } from '@/feature/training/watchStats/components/connect/WatchFacePicker';
import { WatchSlide } from '@/feature/training/watchStats/components/connect/WatchSlide';
import { infoList } from '@/feature/training/watchStats/watchSlides';
import { WatchBridge } from '@/platform/watch/watch';
import { Icon } from '@/ui/images/icon/Icon';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { watchFaces, whatCanDo } = strings.appleWatch;
const { dark, settingsBackground } = colorTable.colors;

/**
 * The redesign takes its text style from the `h5` variant, the classic look from `styles.classic`.
 * The unused one is false or undefined, which React Native ignores. The icon is optional, and the
 * heading of the watch faces has none.
 */
const Heading = ({ text, icon }: { text: string; icon?: IconDefinition }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  return (
    <View style={styles.heading}>
      <AnimatedLabel
        accessibilityRole="header"
        style={!allowTotalRedesign && styles.classic}
        variant={allowTotalRedesign ? 'h5' : undefined}
      >
        {text}
      </AnimatedLabel>
      {icon && <Icon color={dark} icon={icon} size={14} />}
    </View>
  );
};

/** Shows what the watch app can do. If a watch is paired, also shows its watch faces. */
export const WatchBanner = () => {
  // Starts as false, so the watch faces appear only after the answer and don't flash up for users
  // without a watch.
  const [isPaired, setPaired] = useState(false);
  useEffect(() => {
    // A failed request counts as not paired: the second handler keeps the state at false and
    // prevents an unhandled rejection. The empty dependency list means that a watch paired later
    // is noticed only when the banner is mounted again.
    WatchBridge.isPaired().then(setPaired, () => undefined);
  }, []);
  return (
    <View style={styles.banner}>
      <View style={styles.block}>
        <Heading icon={icons.farChevronRight} text={whatCanDo} />
        <SlideRow data={infoList} renderItem={({ item }) => <WatchSlide slide={item} />} />
      </View>
      {appConstants.showWatchFaceDownload && isPaired && (
        <View style={styles.block}>
          <Heading text={watchFaces} />
          <WatchFacePicker />
        </View>
      )}
    </View>
  );
};

/**
 * The headings have the same side padding of 16 as the content of `SlideRow`, so a heading lines
 * up with the first slide.
 */
const styles = StyleSheet.create({
  /** Extends the banner to both edges of the screen. */
  banner: { gap: 16, marginHorizontal: -16 },
  block: { gap: 16, paddingVertical: 24, backgroundColor: settingsBackground },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16 },
  classic: { flexShrink: 1, fontSize: 17, fontWeight: 'bold', textTransform: 'uppercase', color: dark },
});
