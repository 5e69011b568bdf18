/*
 * Draws the banner that tells a guest how many days and visits remain and leads to the membership
 * plans. `DaysLeft` is the only export: it decides whether anything is shown and which of two
 * designs is used. Both designs read the same two counts from the store, so they differ in layout
 * and in the plans screen they open, not in their data. Nothing is kept here: a press dispatches a
 * navigation action, and a changed count arrives as a new render through `useAppSelector`.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import { getButtonPrimaryBackgroundColor, getMarkColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { daysLeft, joinNow, tapToJoinNow, visitLeft, visitRemaining } = strings.convertProspect;

/**
 * Only the button reacts to a press here, while the other design makes the whole banner pressable.
 * `daysLeft` and `visitLeft` receive the count as an argument, and their result is drawn beside
 * the large number.
 */
const DaysLeftComponent = () => {
  const dispatch = useDispatch();
  const borderColor = getButtonPrimaryBackgroundColor(useTheme());
  const days = useAppSelector(User.prospectUserDaysRemaining);
  const visits = useAppSelector(User.prospectUserVisitRemaining);
  return (
    <View style={[styles.box, { borderColor }]}>
      <View style={styles.row}>
        <AnimatedLabel style={styles.number}>{days}</AnimatedLabel>
        <AnimatedLabel style={styles.text}>{daysLeft(days)}</AnimatedLabel>
        <AnimatedLabel style={[styles.number, styles.second]}>{visits}</AnimatedLabel>
        <AnimatedLabel style={styles.text}>{visitLeft(visits)}</AnimatedLabel>
      </View>
      <StyledButton onPress={() => dispatch(navigateTo(RouteNames.ShowMembershipPlansScreen))} text={joinNow} />
    </View>
  );
};

/**
 * Adds an "s" for every count except 1: 1 gives "1 Day", 0 gives "0 Days" and 3 gives "3 Days".
 * This suits only words with a regular English plural. `trim` removes the space at the start of
 * the template, so the caller has to supply the spacing, as it does with `' or '`.
 */
const countOf = (count: number, one: string) => ` ${count} ${count === 1 ? one : `${one}s`}`.trim();

const XolDaysLeftComponent = ({ isFromDigitalPass = false }: Props) => {
  const dispatch = useDispatch();
  const theme = useTheme();
  const days = useAppSelector(User.prospectUserDaysRemaining);
  const visits = useAppSelector(User.prospectUserVisitRemaining);
  // Is `false` outside the pass, which React Native skips in a style array. On the pass it stands
  // after the base style and wins, so the main line shrinks from 17 to 13 and the counts from 15
  // to 13.
  const small = isFromDigitalPass && styles.small;
  return (
    <Touchable
      accessibilityRole="button"
      onPress={() => dispatch(navigateTo(RouteNames.ShowMembershipPlanScreenReimagine))}
      style={[styles.banner, isFromDigitalPass && styles.inCard]}
      testID={getTestID(TEST_ID.CONVERT_PROSPECT.BANNER)}
    >
      <View style={styles.lines}>
        <AnimatedLabel style={[styles.main, small, { color: getMarkColor(theme, theme.accentColor) }]}>
          {tapToJoinNow}
        </AnimatedLabel>
        <AnimatedLabel style={[styles.text, small]}>
          <AnimatedLabel style={[styles.bold, small]}>{countOf(days, 'Day')}</AnimatedLabel>
          {' or '}
          <AnimatedLabel style={[styles.bold, small]}>{countOf(visits, 'Visit')}</AnimatedLabel>
          {visitRemaining}
        </AnimatedLabel>
      </View>
      <ListRightArrow />
    </Touchable>
  );
};

type Props = {
  /** Uses the smaller design that fits on the pass. */
  isFromDigitalPass?: boolean;
};

/** Shows a guest how many days the pass is still valid, with a link to the membership plans. Renders nothing for members. */
export const DaysLeft = (props: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // Both hooks run before the first `return`, so React sees the same hooks in each render. A hook
  // added below this line would be skipped while the selector is false, and React fails when the
  // number of hooks changes.
  if (!useAppSelector(User.isConvertProspectEnable)) return null;
  // The pass gets the compact banner even if the redesign is off, and with it the link to the
  // reimagined plans screen.
  return allowTotalRedesign || props.isFromDigitalPass ? <XolDaysLeftComponent {...props} /> : <DaysLeftComponent />;
};

const { bannerBackground, dark, gray3, settingsBackground } = colorTable.colors;

/**
 * `inCard` is applied after `banner`, so its margins and paddings replace the wider ones, such as
 * 8 instead of 16 at the sides. Keys that it doesn't set, like the background, stay as they are in
 * `banner`.
 */
const styles = StyleSheet.create({
  box: {
    gap: 12,
    marginVertical: 12,
    marginHorizontal: 16,
    padding: 16,
    borderWidth: 1,
    borderRadius: 12,
    backgroundColor: settingsBackground,
  },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', justifyContent: 'center', gap: 6 },
  number: { fontSize: 32, lineHeight: 40, fontWeight: '500', color: dark },
  second: { marginLeft: 16 },
  text: { fontSize: 15, lineHeight: 22, color: gray3 },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginVertical: 12,
    marginHorizontal: 16,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: 12,
    backgroundColor: bannerBackground,
  },
  inCard: { alignSelf: 'stretch', marginVertical: 0, marginHorizontal: 8, paddingVertical: 8, paddingHorizontal: 12 },
  lines: { flex: 1, gap: 2 },
  main: { fontSize: 17, lineHeight: 24, fontWeight: 'bold' },
  bold: { fontSize: 15, fontWeight: 'bold', color: gray3 },
  small: { fontSize: 13, lineHeight: 18 },
});
