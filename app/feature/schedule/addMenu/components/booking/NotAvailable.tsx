import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { menuClose } from '@/feature/schedule/addMenu/actions';
import { StyledButton } from '@/ui/buttons/StyledButton';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { joinNow, paidErrorDescription, paidErrorForProspect } = strings.appt;

/**
 * Tells guests that only members can book this appointment type. Shows a link to the membership plans if the club allows it.
 */
export const NotAvailable = () => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const canJoin = useAppSelector(User.isConvertProspectEnable);
  const showPlans = () => {
    const { ShowMembershipPlanScreenReimagine, ShowMembershipPlansScreen } = RouteNames;
    dispatch(menuClose());
    dispatch(navigateTo(allowTotalRedesign ? ShowMembershipPlanScreenReimagine : ShowMembershipPlansScreen));
  };
  return (
    <View style={styles.notice}>
      {canJoin && <AnimatedLabel style={styles.title}>{paidErrorForProspect(false)}</AnimatedLabel>}
      <AnimatedLabel style={styles.text}>{paidErrorDescription(false, canJoin)}</AnimatedLabel>
      {canJoin && (
        <StyledButton buttonStyle={styles.button} onPress={showPlans} text={joinNow} textStyle={styles.buttonText} />
      )}
    </View>
  );
};

const { gray17, transparent, white } = colorTable.colors;

const styles = StyleSheet.create({
  notice: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, paddingHorizontal: 32 },
  title: { color: white, fontSize: 20, fontWeight: '600', textAlign: 'center' },
  text: { color: gray17, fontSize: 16, lineHeight: 24, textAlign: 'center' },
  button: { marginTop: 8, borderWidth: 1, borderColor: white, backgroundColor: transparent },
  buttonText: { color: white },
});
