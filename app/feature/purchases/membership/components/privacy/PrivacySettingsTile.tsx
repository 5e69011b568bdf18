import { Fragment } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { appConstants } from '@/core/server/constants';
import { strings } from '@/core/strings/strings';
import type {
  Policy,
  PrivacySettingsState,
} from '@/feature/purchases/membership/components/privacy/usePrivacySettings';
import { buttonIcons } from '@/ui/buttons/images';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.privacySettings;

export const policyTitles: Record<Policy, string> = {
  terms: texts.termsAndConditions,
  autoRenewal: texts.autoRenew,
  marketingPreferences: texts.marketingPreferences,
};
const policies = Object.keys(policyTitles) as Policy[];

type Props = { privacySettingsState: PrivacySettingsState };

/** The policies that the user must agree to before a payment, each with a check mark once it is accepted. */
export const PrivacySettingsTile = ({ privacySettingsState }: Props) => {
  const { confirmed, open } = privacySettingsState;
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const linkColor = getButtonLinkTextColor(useTheme());
  const title = (
    <AnimatedLabel accessibilityRole="header" style={[styles.title, allowTotalRedesign && styles.heavy]}>
      {allowTotalRedesign ? texts.privacySettingsTileTitle : texts.privacySettingsTileTitle.toUpperCase()}
    </AnimatedLabel>
  );
  const openPrivacyPolicy = () =>
    dispatch(navigateTo(RouteNames.TermsAndConditionsScreen, { htmlContent: '', uri: appConstants.privacyLinkXol }));
  return (
    <View style={styles.container}>
      {allowTotalRedesign && title}
      <View style={styles.tile}>
        {!allowTotalRedesign && (
          <>
            {title}
            <ListDivider />
          </>
        )}
        <AnimatedLabel style={styles.description}>{texts.privacySettingsDescription}</AnimatedLabel>
        {policies
          .filter((policy) => privacySettingsState[policy] !== undefined)
          .map((policy) => (
            <Fragment key={policy}>
              <Touchable
                aria-checked={confirmed[policy]}
                accessibilityRole="checkbox"
                onPress={() => open(policy)}
                style={styles.row}
                testID={getTestID(TEST_ID.MEMBERSHIP.OPEN_TAP_ON_PRIVACY_SETTINGS_ITEM)}
              >
                <AnimatedLabel style={styles.policy}>{policyTitles[policy]}</AnimatedLabel>
                {confirmed[policy] ? (
                  <Image source={buttonIcons.check} style={[styles.check, { tintColor: linkColor }]} />
                ) : (
                  <AnimatedLabel style={{ fontSize: 15, color: linkColor }}>{texts.view}</AnimatedLabel>
                )}
              </Touchable>
              <ListDivider offset={16} />
            </Fragment>
          ))}
        <LinkButton
          linkButtonStyle={styles.link}
          onPress={openPrivacyPolicy}
          testID={TEST_ID.MEMBERSHIP.OPEN_PRIVACY_POLICY}
          text={texts.privacyPolicy}
        />
      </View>
    </View>
  );
};

const { dark, gray3, lightGray, white } = colorTable.colors;

const styles = StyleSheet.create({
  container: { gap: 12 },
  tile: { borderWidth: 1, borderRadius: 12, borderColor: lightGray, backgroundColor: white, overflow: 'hidden' },
  title: { fontSize: 15, fontWeight: 'bold', color: dark, paddingVertical: 12, paddingHorizontal: 16 },
  heavy: { fontSize: 17, fontWeight: '900', paddingVertical: 0, paddingHorizontal: 0 },
  description: { fontSize: 13, color: gray3, padding: 16, textAlign: 'center' },
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
  },
  policy: { fontSize: 15, color: dark },
  check: { width: 16, height: 16 },
  link: { paddingVertical: 14 },
});
