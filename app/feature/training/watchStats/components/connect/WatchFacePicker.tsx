/*
 * Keeps one selected face id, which scrolling and pressing both set. The id goes down to the
 * slides as `isCurrent` and to `addFace` when the button is pressed. `addFace` looks up the face's
 * name for `WatchBridge`, or shows an alert if the system version is too low. A line about the
 * requirements stands above the row.
 */
import { useCallback, useState } from 'react';
import { StyleSheet, View, type ViewToken } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { SlideRow } from '@/feature/training/watchStats/components/connect/SlideRow';
import { SLIDE_WIDTH, WatchSlide } from '@/feature/training/watchStats/components/connect/WatchSlide';
import { watchFacesInfoList } from '@/feature/training/watchStats/watchSlides';
import { alert } from '@/platform/alert/alert';
import { system } from '@/platform/system/system';
import { WatchBridge } from '@/platform/watch/watch';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.appleWatch;

/** A watch face counts as visible if half of it is shown for half a second. */
const viewability = { itemVisiblePercentThreshold: 50, minimumViewTime: 500 };

/** The first iOS version that lets an app add a watch face. */
const FIRST_VERSION = 14;

const addFace = (id: number) => {
  // `parseInt` stops at the first dot, so "13.7" gives 13 and leads to the alert, while "14.0"
  // gives 14 and passes. A version that can't be parsed gives NaN, which fails the comparison and
  // also leads to the alert.
  if (Number.parseInt(system.version, 10) >= FIRST_VERSION) {
    return WatchBridge.addWatchFace(watchFacesInfoList.find((face) => face.id === id)?.name || 'easy_start_1');
  }
  alert.show({
    title: texts.addWatchErrorTitle,
    message: texts.addWatchErrorDescription,
    buttons: [{ text: strings.dialogs.ok }],
    cancelable: false,
  });
};

/**
 * The classic text is joined from five strings so that two of them can be bold. JSX drops the line
 * breaks between them, so the spaces must be in the strings themselves.
 */
const Requirements = () => {
  const { allowTotalRedesign } = useFeatureFlags();
  if (allowTotalRedesign) {
    return (
      <AnimatedLabel style={styles.text} variant="cp">
        {texts.subText}
      </AnimatedLabel>
    );
  }
  return (
    <AnimatedLabel style={styles.text}>
      {texts.watchFace}
      <AnimatedLabel style={styles.bold}>{texts.iOS}</AnimatedLabel>
      {texts.and}
      <AnimatedLabel style={styles.bold}>{texts.watch8}</AnimatedLabel>
      {texts.later}
    </AnimatedLabel>
  );
};

/** Shows the app's watch faces. The button adds the selected one, which is the visible face or the one that was pressed. */
export const WatchFacePicker = () => {
  const { allowTotalRedesign } = useFeatureFlags();
  const color = getButtonLinkTextColor(useTheme(), colorTable.colors.lightBlue);
  // Matches the id of the first face, so that the slide at the start of the row is selected before
  // any scrolling. It is also passed as `extraData`, which tells the list to draw its rows again
  // when the selection changes.
  const [current, setCurrent] = useState(1);
  // React Native's list doesn't allow this handler to change between renders, so it is memoized
  // with no dependencies. It needs none, because it uses only its argument and the state setter.
  const follow = useCallback(({ viewableItems }: { viewableItems: ViewToken[] }) => {
    // Several faces can be visible at once, and the leftmost wins: in a list 390 wide, the first
    // face is fully visible and the second shows 140 of its 222, which is 63%. At the far end of
    // such a list the third face still wins, so the fourth is selected by pressing it. If no face
    // is visible, the selection stays.
    if (viewableItems.length) setCurrent(viewableItems[0].item.id);
  }, []);
  return (
    <View style={styles.block}>
      <Requirements />
      <SlideRow
        data={watchFacesInfoList}
        extraData={current}
        onViewableItemsChanged={follow}
        renderItem={({ item }) => (
          <WatchSlide isCurrent={item.id === current} onPress={() => setCurrent(item.id)} slide={item} />
        )}
        viewabilityConfig={viewability}
      />
      <StyledButton
        buttonStyle={allowTotalRedesign ? styles.redesignedButton : styles.classicButton}
        onPress={() => addFace(current)}
        text={texts.addWatchFace}
        textStyle={!allowTotalRedesign && [styles.classicText, { color }]}
      />
    </View>
  );
};

const { gray3, lightGray, settingsBackground } = colorTable.colors;

const styles = StyleSheet.create({
  block: { gap: 16 },
  text: { paddingHorizontal: 16, fontSize: 13, color: gray3 },
  bold: { fontSize: 13, fontWeight: 'bold', color: gray3 },
  redesignedButton: { alignSelf: 'center', minWidth: '60%', height: 48, marginTop: 4, borderRadius: 6 },
  classicButton: {
    alignSelf: 'center',
    width: SLIDE_WIDTH,
    borderWidth: 1,
    borderColor: lightGray,
    backgroundColor: settingsBackground,
  },
  classicText: { fontSize: 13, fontWeight: 'bold' },
});
