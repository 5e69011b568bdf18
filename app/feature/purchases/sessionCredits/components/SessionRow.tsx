import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { bookAppointmentFromSessionCredit } from '@/feature/purchases/sessionCredits/actions';
import { type CreditRow, getExpireText, hasExpired } from '@/feature/purchases/sessionCredits/credits';
import { sessionTrackingImages } from '@/feature/purchases/sessionCredits/images';
import type { SessionCredit } from '@/feature/purchases/sessionCredits/types';
import { EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.sessionCredit;
const ids = TEST_ID.SESSION_CREDIT;

/** Whether to show the button to book: only to clients, and only if the business allows it. */
const showBookButton = (state: RootState) => Group.showClientSelfBookButton(state) && !User.isTrainer(state);

const CreditLine = ({ credit, onBook }: { credit?: SessionCredit; onBook?: () => void }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const isTrainer = useAppSelector(User.isTrainer);
  const isExpired = credit && hasExpired(credit) && styles.expired;
  const count = texts.credits(credit?.amount ?? 0);
  return (
    <View style={styles.line}>
      {!allowTotalRedesign && <Image source={sessionTrackingImages.sessionCredit} style={styles.icon} />}
      <AnimatedLabel style={[styles.credits, isExpired]} testID={getTestID(ids.CREDIT)}>
        {count}
      </AnimatedLabel>
      <AnimatedLabel style={[styles.expiry, isExpired]} testID={getTestID(ids.EXPIRY)}>
        {credit && `(${getExpireText(credit)})`}
      </AnimatedLabel>
      {credit && isTrainer && (
        <AnimatedLabel style={styles.note}>{credit.invoiceID ? texts.paid : texts.added}</AnimatedLabel>
      )}
      {onBook && <LinkButton onPress={onBook} testID={getTestID(ids.BOOK)} text={texts.book} textStyle={styles.book} />}
    </View>
  );
};

/** A client's credits for one type of session. */
export const SessionRow = ({ row }: { row: CreditRow }) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const { appointmentTypeID, appointmentTypeDuration, creditList, eventCategory, isPrivate, isVideoCall, name } = row;
  const canBook = useAppSelector(showBookButton) && !isPrivate && eventCategory !== EVENT_CATEGORY.CLASS;
  const book = () => dispatch(bookAppointmentFromSessionCredit(appointmentTypeID, isVideoCall));
  const left = creditList.filter(({ amount }) => amount > 0);
  return (
    <View style={styles.row} testID={getTestID(ids.ITEM_VIEW, name)}>
      <View style={styles.line}>
        {allowTotalRedesign && <Image source={sessionTrackingImages.dollar} style={styles.icon} />}
        <AnimatedLabel accessibilityRole="header" numberOfLines={2} style={styles.name}>
          {name}
        </AnimatedLabel>
        {isVideoCall && (
          <Image accessibilityLabel={texts.videoCall} source={sessionTrackingImages.videoCall} style={styles.icon} />
        )}
        <AnimatedLabel style={styles.note}>{texts.min(appointmentTypeDuration)}</AnimatedLabel>
      </View>
      {left.map((credit, index) => (
        <CreditLine key={credit.sessionCreditID} credit={credit} onBook={canBook && !index ? book : undefined} />
      ))}
      {!left.length && <CreditLine />}
    </View>
  );
};

const { dark, gray3, inputError } = colorTable.colors;

const styles = StyleSheet.create({
  row: { gap: 8, paddingHorizontal: 16, paddingVertical: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 24 },
  icon: { width: 18, height: 18, tintColor: gray3 },
  name: { flex: 1, fontSize: 17, lineHeight: 22, fontWeight: '600', color: dark },
  credits: { fontSize: 15, color: dark },
  expiry: { flex: 1, fontSize: 14, color: gray3 },
  expired: { color: inputError },
  note: { fontSize: 13, color: gray3 },
  book: { fontSize: 15, fontWeight: '700' },
});
