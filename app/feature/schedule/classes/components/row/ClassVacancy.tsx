/*
 * Shows how full a class is, its status, or both, aligned to the right. The status is looked up in
 * `words`, which gives the text and its colour and decides whether the numbers are still shown.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { getClassVacancy } from '@/feature/schedule/classes/times';
import { Cp } from '@/ui/text/Typography';

type Props = {
  /** The number of attendees and the number of places. */
  attendent: number;
  /**
   * The total number of places and not the number left: the search row passes `maxClients`.
   */
  vacancy: number;
  /** The status of the class, for example booked or full. */
  classBookingStatus?: string;
};

const { greenText, grayText, red2, orangeText } = colorTable.colors;
const { booked, soldOut, joinWaitlist, onWaitlist } = strings.classStatus;

/**
 * `Partial` makes each lookup possibly undefined, so the compiler demands a check for a status
 * that has no entry.
 */
const words: Partial<Record<string, { text: string; color: string; hidesVacancy?: boolean }>> = {
  IS_BOOKED: { text: booked, color: greenText, hidesVacancy: true },
  CLASS_FULL: { text: soldOut, color: grayText, hidesVacancy: true },
  WAITLIST_AVAILABLE: { text: joinWaitlist, color: red2 },
  ON_WAITLIST: { text: onWaitlist, color: orangeText },
};

export const ClassVacancy = ({ attendent, vacancy, classBookingStatus = '' }: Props) => {
  // `CLASS_FULL` shows only its text, `ON_WAITLIST` shows the numbers and its text, and a status
  // without an entry shows only the numbers.
  const status = words[classBookingStatus];
  return (
    <View style={styles.column}>
      {!status?.hidesVacancy && (
        <Cp numberOfLines={1} style={styles.vacancy}>
          {getClassVacancy(attendent, vacancy)}
        </Cp>
      )}
      {status && (
        <Cp numberOfLines={2} style={[styles.status, { color: status.color }]}>
          {status.text}
        </Cp>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  column: { minWidth: 84, alignItems: 'flex-end' },
  vacancy: { color: grayText, textAlign: 'right' },
  status: { fontWeight: '600', textAlign: 'right' },
});
