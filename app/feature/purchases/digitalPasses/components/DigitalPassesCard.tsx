/*
 * Puts together the pass that a member shows at the club: an optional notice of the days left, the
 * club, the member and the code. The data comes from the store, where the club's settings decide
 * between QR code and barcode, and the profile provides the number that goes into either.
 * `PassQRCode` and `Barcode` draw the code, so this card only chooses one and passes the number
 * on. `allowTotalRedesign` changes how the member's details are laid out, not which code is drawn.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import { colors } from '@/common/theme/colors';
import { useTheme } from '@/common/theme/theme';
import * as User from '@/common/user/selectors';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { DaysLeft } from '@/feature/purchases/convertProspect/components/DaysLeft';
import { Barcode } from '@/feature/purchases/digitalPasses/components/barcode/Barcode';
import { PassQRCode } from '@/feature/purchases/digitalPasses/components/PassQRCode';
import { usePassInSight } from '@/feature/purchases/digitalPasses/components/usePassInSight';
import { DigitalPassesCardType } from '@/feature/purchases/digitalPasses/types';
import { getMembership } from '@/feature/purchases/membership/selectors';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { BrandingImage } from '@/ui/navbar/BrandingImage';
import { getAppBarColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * The club's logo, or its name if there is no logo. The logo is designed for the app bar, so uses the same background colour.
 */
const Club = () => {
  const backgroundColor = getAppBarColor(useTheme());
  const name = useAppSelector((state) => Group.settings(state)?.groupName);
  const logo = useAppSelector(WhiteLabel.topBarLogoID);
  // The hooks above must run before this return, so that their order stays the same if the logo
  // arrives later. An empty id counts as no logo.
  if (!logo) return <AnimatedLabel style={styles.club}>{name}</AnimatedLabel>;
  return (
    <View style={[styles.logoBox, { backgroundColor }]}>
      <BrandingImage
        accessibilityLabel={name}
        id={logo}
        name={WhiteLabel.BRANDING_ASSETS.TOP_BAR_LOGO}
        resizeMode="contain"
        style={styles.logo}
      />
    </View>
  );
};

type Props = {
  /** Shows how long the code is still valid, and renews it when it expires. */
  hasTimer?: boolean;
  /** Shows guests how long their pass is valid, with a link to the membership plans. */
  isConvertDisplay?: boolean;
};

/** The access card that opens the club's door: a QR code, or a barcode if the club's scanners need one. */
export const DigitalPassesCard = ({ hasTimer = true, isConvertDisplay = true }: Props) => {
  usePassInSight();
  const { allowTotalRedesign } = useFeatureFlags();
  const profile = useAppSelector((state) => User.profile(state));
  // Any type other than `qrCode` leads to the barcode branch.
  const isQRCode = useAppSelector(Group.barcodeType) === DigitalPassesCardType.qrCode;
  // Undefined until a membership is in the store; the line with the agreement is then left out.
  const agreement = useAppSelector((state) => getMembership(state)?.agreementNumber);
  // The fallback keeps this a string, and `drawCode` relies on an empty one being falsy.
  const barcode = User.barcode(profile) ?? '';
  const { Large, ExtraMedium } = ProfilePicture.Size;

  // The type is checked before the number, so the notice about a missing number belongs to the
  // barcode branch alone. `Barcode` prints the number itself through `text`, which is why the JSX
  // below adds it only under a QR code, and there only with the redesign off.
  const drawCode = () => {
    if (isQRCode) return <PassQRCode barcode={barcode} hasTimer={hasTimer} />;
    if (barcode) return <Barcode height={128} text={barcode} value={barcode} />;
    return <AnimatedLabel style={styles.club}>{strings.digitalPasses.noBarcode}</AnimatedLabel>;
  };
  return (
    <View style={styles.card}>
      {isConvertDisplay && <DaysLeft isFromDigitalPass />}
      <Club />
      <View style={allowTotalRedesign ? styles.member : styles.row}>
        <ProfilePicture profileIconUrl={User.userImageUrl(profile)} size={allowTotalRedesign ? Large : ExtraMedium} />
        <AnimatedLabel style={allowTotalRedesign ? styles.heading : styles.name}>
          {User.userName(profile)}
        </AnimatedLabel>
        {allowTotalRedesign && !!agreement && (
          <AnimatedLabel style={styles.note}>{`${strings.digitalPasses.agreement} ${agreement}`}</AnimatedLabel>
        )}
      </View>
      {drawCode()}
      {isQRCode && !allowTotalRedesign && <AnimatedLabel style={styles.club}>{barcode}</AnimatedLabel>}
    </View>
  );
};

/**
 * Border and padding take 2 + 16 from the width, so a card of 392 leaves 374 inside, enough for
 * the QR code's 272. On a card 288 wide only 270 is left, and the code shrinks to that.
 */
const styles = StyleSheet.create({
  card: {
    width: '100%',
    maxWidth: 392,
    alignSelf: 'center',
    alignItems: 'center',
    gap: 16,
    paddingVertical: 20,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colors.gray[400],
    backgroundColor: colors.white,
    boxShadow: '0 4px 16px #0000001A',
  },
  club: { fontSize: 15, textAlign: 'center', color: colors.neutral[400] },
  logoBox: { paddingVertical: 6, paddingHorizontal: 16, borderRadius: 12 },
  logo: { width: 150, height: 36 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 8 },
  member: { alignItems: 'center', gap: 8 },
  name: { flexShrink: 1, fontSize: 17, fontWeight: 'bold', color: colors.neutral[500] },
  heading: { fontSize: 24, lineHeight: 30, fontWeight: '800', textAlign: 'center', color: colors.neutral[500] },
  note: { fontSize: 13, color: colors.neutral[400] },
});
