/*
 * Shows one policy in a sheet that slides up, with a button to agree to it. `state.opened` says
 * which policy to show, and the sheet passes closing and agreeing back through `state.close` and
 * `state.confirm`. The terms are a web page, and the other policies are paragraphs built from the
 * setup in the same state. Both kinds of view report when their end has been seen, which enables
 * the button.
 */
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { policyTitles } from '@/feature/purchases/membership/components/privacy/PrivacySettingsTile';
import { ReadableText } from '@/feature/purchases/membership/components/privacy/ReadableText';
import type {
  Policy,
  PrivacySettingsSetup,
  PrivacySettingsState,
} from '@/feature/purchases/membership/components/privacy/usePrivacySettings';
import { WebView } from '@/platform/webView/WebView';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { buttonIcons } from '@/ui/buttons/images';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import {
  getButtonPrimaryBackgroundColor,
  getButtonPrimaryBackgroundDisableColor,
  getButtonPrimaryTextColor,
} from '@/ui/navbar/themeColorGetters';
import { SlideUpModal } from '@/ui/pickers/SlideUpModal';
import { BreakPoint } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.privacySettings;

/**
 * The sentence above the button. The `Record` type makes the compiler demand an entry for every
 * policy, so a new policy can't be forgotten here.
 */
const agreements: Record<Policy, string> = {
  terms: texts.footerTitleTermsConditions,
  autoRenewal: texts.footerTitleAutoRenew,
  marketingPreferences: texts.footerTitleMarketingPreferences,
};

/**
 * `isRecurring` takes priority, and the frequency is then ignored. Otherwise a plan with the
 * frequency "month" gets `autoRenewToOpen("month")`, and one without a frequency gets the text for
 * a fixed term.
 */
const getAutoRenewText = ({ isRecurring, frequency }: NonNullable<PrivacySettingsSetup['autoRenewal']>) => {
  if (isRecurring) return texts.autoRenewRecurring;
  return frequency ? texts.autoRenewToOpen(frequency) : texts.autoRenewToTerm;
};

/**
 * Returns one paragraph for the marketing preferences and two for the renewal. `PolicyText`
 * doesn't call this for the terms, which would otherwise get the renewal texts. The paragraphs are
 * also used as React keys, so they must differ from each other.
 */
const paragraphsOf = ({ autoRenewal, marketingPreferences }: PrivacySettingsSetup, policy: Policy) => {
  if (policy === 'marketingPreferences') return [texts.marketingPreferencesTerms(marketingPreferences?.clubName ?? '')];
  const howToCancel = autoRenewal?.isRecurring
    ? texts.autoRenewDescriptionRecurringService
    : texts.autoRenewDescription;
  // Without a renewal setup the empty object leads to the text for a fixed term, and `howToCancel`
  // is the text for plans that aren't recurring.
  return [getAutoRenewText(autoRenewal ?? {}), howToCancel];
};

type PolicyProps = { state: PrivacySettingsState; policy: Policy };

/**
 * The text of one policy. The user must scroll to its end to agree. Users who have agreed to it before needn't do that again.
 */
const PolicyText = ({ state, policy }: PolicyProps) => {
  // Starts as true for a policy that is already confirmed, so the button works at once. Nothing
  // sets it back to false while this component is mounted.
  const [isRead, setRead] = useState(state.confirmed[policy]);
  // Keeps one and the same function for all renders, so the views below don't get a new
  // `onEndSeen` each time. The outer arrow is needed because `useState` calls a function that it
  // is given: without it, `setRead(true)` would run on the first render and the button would be
  // enabled unread.
  const [onEndSeen] = useState(() => () => setRead(true));
  const theme = useTheme();
  const { allowTotalRedesign } = useFeatureFlags();
  // Follows the same condition as `disabled` on the button, so its colour and its behaviour change
  // together.
  const ground = isRead ? getButtonPrimaryBackgroundColor(theme) : getButtonPrimaryBackgroundDisableColor(theme);
  return (
    <>
      <View style={styles.header}>
        <View style={styles.close} />
        <AnimatedLabel accessibilityRole="header" style={styles.title}>
          {policyTitles[policy]}
        </AnimatedLabel>
        <ImageButton
          accessibilityLabel={strings.dialogs.close}
          hitSlop={12}
          icon={buttonIcons.closeWithCircle}
          onPress={state.close}
          style={styles.closeIcon}
          testID={TEST_ID.MEMBERSHIP.CLOSE_PRIVACY_SETTINGS_BOTTOM_SHEET}
        />
      </View>
      <ListDivider />
      <View style={styles.text}>
        {policy === 'terms' ? (
          <WebView html={`${pageStyle}${state.terms}`} onEndSeen={onEndSeen} />
        ) : (
          <ReadableText onEndSeen={onEndSeen}>
            {paragraphsOf(state, policy).map((paragraph) => (
              <AnimatedLabel key={paragraph} style={styles.paragraph}>
                {paragraph}
              </AnimatedLabel>
            ))}
          </ReadableText>
        )}
      </View>
      <ListDivider />
      <AnimatedLabel style={styles.agreement}>{agreements[policy]}</AnimatedLabel>
      <StyledButton
        buttonStyle={[styles.confirm, { backgroundColor: ground }, allowTotalRedesign && styles.square]}
        disabled={!isRead}
        onPress={() => state.confirm(policy)}
        text={texts.confirm}
        textStyle={{ color: getButtonPrimaryTextColor(theme) }}
      />
    </>
  );
};

/**
 * Put in front of the HTML of the terms to give the page its font and margin. It also turns off
 * text selection.
 */
const pageStyle =
  '<style>body { font: 15px/1.5 sans-serif; margin: 16px; -webkit-user-select: none; user-select: none }</style>';

/** Shows the policy that was opened in `PrivacySettingsTile`. The user can agree after reading it to the end. */
export const PrivacySettingsBottomSheet = ({
  privacySettingsState: state,
}: {
  privacySettingsState: PrivacySettingsState;
}) => {
  // The sheet takes 85% of the window, for example 680 of 800, and follows when the device is
  // rotated. The bottom padding lies within that height and keeps the button above the safe area.
  const { height } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  // Keeps the text visible while the sheet closes.
  const [shown, setShown] = useState(state.opened);
  // Setting state while rendering makes React render again at once, before the children. The
  // comparison stops this from looping. Opening the terms sets `shown` to "terms". On closing,
  // `opened` becomes undefined and `shown` stays until `onClosed` clears it. The key on
  // `PolicyText` gives each policy a fresh `isRead`, so reading one doesn't unlock another.
  if (state.opened && state.opened !== shown) setShown(state.opened);
  return (
    <SlideUpModal
      maxWidth={BreakPoint.LG}
      onClose={state.close}
      onClosed={() => setShown(undefined)}
      shadeStyle={styles.shade}
      visible={state.opened !== undefined}
    >
      <View style={[styles.sheet, { height: height * 0.85, paddingBottom: bottom + 16 }]}>
        {shown && <PolicyText key={shown} policy={shown} state={state} />}
      </View>
    </SlideUpModal>
  );
};

const { dark, gray, modalBackground, white } = colorTable.colors;

/**
 * `close` is for an empty view as wide as `closeIcon` on the other side of the header, which keeps
 * the title in the middle. `overflow` clips the content to the rounded corners of the sheet.
 */
const styles = StyleSheet.create({
  shade: { backgroundColor: modalBackground },
  sheet: { borderTopLeftRadius: 14, borderTopRightRadius: 14, backgroundColor: white, overflow: 'hidden' },
  header: { minHeight: 56, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16 },
  title: { flex: 1, fontSize: 17, fontWeight: 'bold', color: dark, textAlign: 'center' },
  close: { width: 24, height: 24 },
  closeIcon: { width: 24, height: 24, tintColor: gray },
  text: { flex: 1 },
  paragraph: { fontSize: 15, lineHeight: 22, color: dark },
  agreement: { fontSize: 15, color: dark, textAlign: 'center', padding: 16 },
  confirm: { marginHorizontal: 16 },
  square: { borderRadius: 6 },
});
