/*
 * Draws the strip that shows the membership's status and, where known, the freeze period, the
 * agreement number and its start date. It paints itself in the app bar's colour, so the text
 * colours are derived from the theme or that background and not fixed. It shows nothing until the
 * store holds a membership.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getFreezePeriod, getStatus, isEnding } from '@/feature/purchases/membership/overview';
import { getMembership } from '@/feature/purchases/membership/selectors';
import { parseDate } from '@/feature/purchases/paymentInfo/history';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import { getAppBarColor, getAppBarTitleColor, getReadable } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.membership;
const { inputError, greenText, green3, red1 } = colorTable.colors;

/** The membership's status, below the header. */
export const MembershipStatusBanner = () => {
  const theme = useTheme();
  const membership = useAppSelector(getMembership);
  if (!membership) return null;
  const { agreementBegan, agreementNumber, membershipStatus } = membership;
  const backgroundColor = getAppBarColor(theme);
  // Red tones mark an ending membership and green ones the rest. getReadable gets the background
  // along with the candidates, because the app bar's colour depends on the theme and one fixed
  // tone could vanish against it.
  const color = isEnding(membership)
    ? getReadable(backgroundColor, inputError, red1)
    : getReadable(backgroundColor, greenText, green3);
  // Without a freeze period, its line is left out.
  const period = getFreezePeriod(membership);
  // Shared by the two agreement lines. The freeze period uses only styles.note, since it has its
  // own red tones.
  const note = [styles.note, { color: getAppBarTitleColor(theme) }];
  return (
    <View style={[styles.banner, { backgroundColor }]}>
      <AnimatedLabel style={[styles.status, { color }]}>
        {capitalizeFirstLetterOfString(getStatus(membershipStatus))}
      </AnimatedLabel>
      {period && (
        <AnimatedLabel
          style={[
            styles.note,
            { color: getReadable(backgroundColor, colors.red[500], colors.red[600], colors.red[200]) },
          ]}
        >
          {`${capitalizeFirstLetterOfString(texts.freezePeriod)}: ${period}`}
        </AnimatedLabel>
      )}
      {agreementNumber && <AnimatedLabel style={note}>{`${texts.agreementNo}: ${agreementNumber}`}</AnimatedLabel>}
      {agreementBegan && (
        <AnimatedLabel style={note}>{`${texts.agreementStart}: ${parseDate(agreementBegan)}`}</AnimatedLabel>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  banner: { alignItems: 'center', gap: 4, paddingBottom: 20, paddingHorizontal: 16 },
  status: { fontSize: 24, lineHeight: 30, fontWeight: '800', textAlign: 'center' },
  note: { fontSize: 13, textAlign: 'center' },
});
