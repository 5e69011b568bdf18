import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { goToSelfFreezeScreen } from '@/feature/purchases/membership/actions';
import { MembershipFrame } from '@/feature/purchases/membership/components/MembershipFrame';
import { useMembershipOverDue } from '@/feature/purchases/membership/components/useMembershipOverDue';
import { membershipImages } from '@/feature/purchases/membership/images';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.membership.cancelOrFreeze;

/** Offers a freeze to members who want to cancel. */
export const CancelOrFreezeMembership = () => {
  const dispatch = useDispatch();
  const tintColor = getMarkColor(useTheme());
  const { action: cancel } = useMembershipOverDue();
  return (
    <MembershipFrame
      button={{ text: texts.freeze, onPress: () => dispatch(goToSelfFreezeScreen()) }}
      title={texts.title}
    >
      <View style={styles.offer}>
        <Image source={membershipImages.rest} style={{ tintColor }} />
        <AnimatedLabel style={styles.text}>{texts.description}</AnimatedLabel>
        <LinkButton onPress={cancel} text={texts.cancel} textStyle={styles.link} />
      </View>
    </MembershipFrame>
  );
};

const styles = StyleSheet.create({
  offer: { alignItems: 'center', gap: 24, paddingVertical: 48, paddingHorizontal: 16 },
  text: { fontSize: 17, lineHeight: 24, color: colorTable.colors.dark, textAlign: 'center' },
  link: { fontSize: 16, fontWeight: 'bold' },
});
