import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { DisplayDateTimeFormatReimagine, getDateMoment, MomentFormat } from '@/common/dates/dateHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';
import { fetchSessionBalance } from '@/feature/purchases/sessionCredits/actions';
import { hasExpired } from '@/feature/purchases/sessionCredits/credits';
import type { SessionBalanceItem } from '@/feature/purchases/sessionCredits/types';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import { ListDivider } from '@/ui/list/ListDivider';
import { Loadable } from '@/ui/loading/Loadable';
import { nullScreenImages } from '@/ui/nullScreen/reimagine/images';
import { XolNullScreen } from '@/ui/nullScreen/reimagine/XolNullScreen';
import { SectionList } from '@/ui/screen/SectionList';
import { H4, H6, Sp } from '@/ui/text/Typography';

const { moreMenu, nullScreen, sessionCredit: texts } = strings;
const UNLIMITED = -1;

const SessionItemReimagine = ({ item }: { item: SessionBalanceItem }) => {
  const { availableCredits, expirationDateUtc, isVideoCall, levelName, sessionName, ...rest } = item;
  const lines = [
    [texts.purchased, rest.purchased || 0],
    [texts.available, availableCredits === UNLIMITED ? texts.unlimited : availableCredits],
    [texts.scheduled, rest.scheduled || 0],
    // Without a date, `getDateMoment` would return today.
    ...(rest.purchaseDate ? [[texts.purchaseDate, getDateMoment(rest.purchaseDate, true).format(MomentFormat)]] : []),
    [
      texts.expirationDate,
      expirationDateUtc
        ? getDateMoment(expirationDateUtc, true).format(DisplayDateTimeFormatReimagine)
        : texts.noExpiration,
    ],
  ];
  return (
    <View style={styles.item}>
      <H6 accessibilityRole="header" style={styles.title}>
        {capitalizeFirstLetterOfString(sessionName)}
      </H6>
      <Sp style={styles.label}>{[levelName, isVideoCall && moreMenu.videoCall].filter(Boolean).join(', ')}</Sp>
      {lines.map(([label, value]) => (
        <View key={label} style={styles.line}>
          <Sp style={styles.label}>{label}</Sp>
          <Sp style={styles.value}>{value}</Sp>
        </View>
      ))}
      <View style={styles.end}>
        <ListDivider />
      </View>
    </View>
  );
};

/** A member's sessions by club. Leaves out sessions that are used up or expired. */
export const SessionBalance = () => {
  const dispatch = useDispatch();
  const { locations, isLoading } = useAppSelector(({ sessionBalance }) => sessionBalance);
  useEffect(() => void dispatch(fetchSessionBalance()), [dispatch]);
  const sections = locations
    .map(({ locationName = '', sessions }) => ({
      title: capitalizeFirstLetterOfString(locationName),
      data: sessions.filter(
        ({ availableCredits, expirationDateUtc: expires, isExpired }) =>
          availableCredits !== 0 && !hasExpired({ expires, isExpired }),
      ),
    }))
    .filter(({ data }) => data.length > 0);
  return (
    <PaymentScreen title={moreMenu.sessionBalance}>
      <Loadable
        data={sections}
        empty={<XolNullScreen icon={nullScreenImages.noSessionBalance} title={nullScreen.sessionCredit.description} />}
        onRetry={() => dispatch(fetchSessionBalance())}
        status={isLoading}
      >
        {(clubs) => (
          <SectionList
            keyExtractor={({ eventTypeExternalID, levelID }) => `sessionBalance_${eventTypeExternalID}_${levelID}`}
            renderItem={({ item }) => <SessionItemReimagine item={item} />}
            renderSectionHeader={({ section }) => <H4 style={styles.club}>{section.title}</H4>}
            sections={clubs}
            stickySectionHeadersEnabled={false}
          />
        )}
      </Loadable>
    </PaymentScreen>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  club: { paddingHorizontal: 16, paddingTop: 24, paddingBottom: 8, color: dark },
  item: { paddingHorizontal: 16, paddingTop: 12, gap: 6 },
  title: { fontWeight: '700', color: dark },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  label: { color: gray3 },
  value: { flexShrink: 1, textAlign: 'right', color: dark },
  end: { marginTop: 10 },
});
