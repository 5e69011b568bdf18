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
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { getButtonLinkTextColor, getMarkColor } from '@/ui/navbar/themeColorGetters';
import { H6, Sp } from '@/ui/text/Typography';

const { joinNow, paidErrorDescription, paidErrorForProspect } = strings.appt;

/** Tells guests that only members can book the class. Offers to join if the club allows it. */
export const ClassNonMemberBanner = () => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const theme = useTheme();
  const borderColor = getButtonLinkTextColor(theme);
  const canJoin = useAppSelector(User.isConvertProspectEnable);
  const join = () => {
    const { ShowMembershipPlanScreenReimagine, ShowMembershipPlansScreen } = RouteNames;
    dispatch(navigateTo(allowTotalRedesign ? ShowMembershipPlanScreenReimagine : ShowMembershipPlansScreen));
    dispatch(qlUsageThrowEvent(EVENT_ACTION.CLASS_FINDER_BOOK_CLASS_BECOME_A_MEMBER));
  };
  return (
    <View style={[styles.box, (canJoin || !allowTotalRedesign) && { borderWidth: 1, borderColor }]}>
      {canJoin && <H6 style={styles.text}>{paidErrorForProspect(true)}</H6>}
      <Sp style={[styles.text, !canJoin && allowTotalRedesign && { color: getMarkColor(theme, theme.accentColor) }]}>
        {paidErrorDescription(true, canJoin)}
      </Sp>
      {canJoin && <StyledButton buttonStyle={styles.button} onPress={join} text={joinNow} />}
    </View>
  );
};

const { dark, white } = colorTable.colors;

const styles = StyleSheet.create({
  box: { gap: 12, padding: 16, borderRadius: 12, backgroundColor: white },
  text: { textAlign: 'center', color: dark },
  button: { width: '100%' },
});
