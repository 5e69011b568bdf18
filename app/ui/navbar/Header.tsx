import { isValidElement, type ReactNode, useState } from 'react';
import {
  type LayoutChangeEvent,
  StatusBar,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { type EdgeRecord, SafeAreaView, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { useHeading } from '@/common/navigation/headings';
import { colors } from '@/common/theme/colors';
import { checkContrastCompliance } from '@/common/theme/colorUtils';
import { useTheme } from '@/common/theme/theme';
import { FontScales } from '@/common/theme/typography';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { CONTENT, getAppBarHeight, SIDE, styles, TOUCH } from '@/ui/navbar/appBarLayout';
import { HeaderLogo } from '@/ui/navbar/HeaderLogo';
import { HeaderTitle } from '@/ui/navbar/HeaderTitle';
import { DisabledInteractionContext, MainSideContext, MoreButtonContext } from '@/ui/navbar/headerContext';
import { isOrientationLandscape } from '@/ui/screen/orientation';
import { EDGE_MODE } from '@/ui/screen/safeArea';
import { FontScalingProvider, useAllowFontScale } from '@/ui/text/FontScalingProvider';
import { withoutCapitals } from '@/ui/text/withoutCapitals';

export type HeaderProps = {
  headerTitle?: ReactNode;
  headerLeft?: ReactNode;
  headerRight?: ReactNode;
  /** The colour of a title that is a text. */
  headerTintColor?: string;
  headerTitleStyle?: StyleProp<TextStyle>;
  allowFontScaling?: boolean;
  /** The look of the bar. Styles for the layout of its content are ignored. */
  headerStyle?: StyleProp<ViewStyle>;
  headerTransparent?: boolean;
  headerEdges?: EdgeRecord;
  /** The colour behind the system's status bar, if it differs from the rest of the header. */
  statusBarColor?: string | null;
  hide?: boolean;
  hideCenter?: boolean;
  /** Disables all items of the header except those at the left, so that the user can still leave the screen. */
  disabled?: boolean;
  /** Allows the logo of a business to replace the title. */
  headerTitleReplaceable?: boolean;
  /** Gives the title all the space between the left and the right side, instead of centring it. */
  headerTitleWide?: boolean;
};

const defaultEdges: EdgeRecord = { top: EDGE_MODE.ADDITIVE };

/** Removes the styles that would change the layout of the content. */
const lookOf = (style?: StyleProp<ViewStyle>): ViewStyle => {
  const { alignItems, justifyContent, flex, flexDirection, flexGrow, flexShrink, flexBasis, flexWrap, ...look } =
    StyleSheet.flatten(style) ?? {};
  return look;
};

const contrast = (text: string, background: string) => checkContrastCompliance(text, background).contrastRatio;
const barStyleOn = (background: string) =>
  contrast(colors.white, background) > contrast(colors.black, background) ? 'light-content' : 'dark-content';

/** The bar at the top of every screen, in either look. */
export const Header = ({
  headerTitle = '',
  headerLeft,
  headerRight,
  headerTintColor,
  headerTitleStyle,
  allowFontScaling,
  headerStyle,
  headerTransparent = false,
  headerEdges = defaultEdges,
  statusBarColor,
  hide = false,
  hideCenter = false,
  disabled = false,
  headerTitleReplaceable = true,
  headerTitleWide = false,
}: HeaderProps) => {
  const { type, appBar } = useTheme();
  const { allowTotalRedesign } = useFeatureFlags();
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const region = useAllowFontScale();
  const [hasMoreButton, setMoreButton] = useState(false);
  // The width of the items at each side. Until it is measured, it is the width of one button: with 0, a wide title would cover
  // the back arrow.
  const [leftWidth, setLeftWidth] = useState(TOUCH);
  const [rightWidth, setRightWidth] = useState(TOUCH);
  useHeading(headerTitle);
  if (hide) return null;

  const top = (headerEdges.top ?? EDGE_MODE.OFF) === EDGE_MODE.OFF ? 0 : insets.top;
  const barHeight = getAppBarHeight(isOrientationLandscape(window));
  const height = barHeight + top;
  // In landscape the bar is lower on iPhones. Without scaling, icons and titles with two lines would be cut off.
  const fit = barHeight < CONTENT && { transform: [{ scale: barHeight / CONTENT }] };
  const barStyle = type === 'default' || statusBarColor ? barStyleOn(statusBarColor ?? appBar.backgroundColor) : type;
  const measure =
    (setWidth: (width: number) => void) =>
    ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      // Browsers report no size for a screen that is covered by others.
      if (layout.height !== 0) setWidth(layout.width);
    };

  const drawTitle = () => {
    const hasLogo = headerTitleReplaceable && Boolean(appBar.logo);
    const isText = !hasLogo && !isValidElement(headerTitle);
    // Returns an empty space for the side with the narrower items, so that the title is in the middle of the bar. The space
    // shrinks if the title needs it.
    const balance = (width: number) =>
      !headerTitleWide && <View style={[own.balance, { width: Math.max(width, 0) }]} />;
    return (
      <View style={[own.room, { left: SIDE + leftWidth, right: SIDE + rightWidth }]}>
        {balance(rightWidth - leftWidth)}
        <View
          style={[styles.title, own.title, !isText && fit, headerTitleWide && own.wide]}
          testID={isText ? undefined : getTestID(TEST_ID.NAV_BAR.TITLE)}
        >
          {hasLogo && <HeaderLogo />}
          {!hasLogo && !isText && headerTitle}
          {isText && (
            <HeaderTitle
              allowFontScaling={allowFontScaling}
              style={[headerTintColor !== undefined && { color: headerTintColor }, headerTitleStyle]}
              testID={TEST_ID.NAV_BAR.TITLE}
            >
              {withoutCapitals(headerTitle)}
            </HeaderTitle>
          )}
        </View>
        {balance(leftWidth - rightWidth)}
      </View>
    );
  };

  return (
    <SafeAreaView
      // `paddingTop` already contains the space for the status bar, so this view must not add it again.
      edges={{ ...headerEdges, top: EDGE_MODE.OFF }}
      style={[
        !headerTransparent && styles.container,
        { height, paddingTop: top },
        lookOf(headerStyle),
        allowTotalRedesign && styles.noHeaderBottomBorder,
        !headerTransparent && { backgroundColor: appBar.backgroundColor },
      ]}
    >
      <StatusBar barStyle={barStyle} />
      {statusBarColor && <View style={[own.statusBar, { height: top, backgroundColor: statusBarColor }]} />}
      <DisabledInteractionContext value={disabled}>
        <MoreButtonContext value={setMoreButton}>
          {/* The bar has a fixed height. Two lines in the largest font size would be cut off. */}
          <FontScalingProvider fontScalingEnabled={region.allowFontScaling} maxFontSizeMultiplier={FontScales.XL}>
            <View style={styles.header}>
              {!hideCenter && drawTitle()}
              <View
                onLayout={measure(setLeftWidth)}
                style={[styles.left, fit]}
                testID={getTestID(TEST_ID.NAV_BAR.LEFT)}
              >
                <DisabledInteractionContext value={false}>{headerLeft}</DisabledInteractionContext>
              </View>
              <View
                onLayout={measure(setRightWidth)}
                style={[styles.right, hasMoreButton && styles.moreButton, fit]}
                testID={getTestID(TEST_ID.NAV_BAR.RIGHT)}
              >
                <MainSideContext value>{headerRight}</MainSideContext>
              </View>
            </View>
          </FontScalingProvider>
        </MoreButtonContext>
      </DisabledInteractionContext>
    </SafeAreaView>
  );
};

const own = StyleSheet.create({
  statusBar: { position: 'absolute', top: 0, left: 0, right: 0 },
  room: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  balance: { flexShrink: 1 },
  title: { flexShrink: 0, maxWidth: '100%' },
  wide: { flex: 1, height: '100%', justifyContent: 'flex-start', transformOrigin: 'left' },
});
