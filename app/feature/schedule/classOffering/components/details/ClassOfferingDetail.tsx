import { StyleSheet, View } from 'react-native';
import { DisplayMealTimeFormat, getDateMoment } from '@/common/dates/dateHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import type { IconDefinition } from '@/common/theme/types';
import { strings } from '@/core/strings/strings';
import { ClassDescription } from '@/feature/schedule/appointments/components/details/ClassDescription';
import { TrainerInfo } from '@/feature/schedule/appointments/components/details/TrainerInfo';
import { ClassOfferingDetailClientsList } from '@/feature/schedule/classOffering/components/details/ClassOfferingDetailClientsList';
import { SessionCreditDetail } from '@/feature/schedule/classOffering/components/details/SessionCreditDetail';
import type { ClassOffering } from '@/feature/schedule/classOffering/types';
import { Icon } from '@/ui/images/icon/Icon';
import { ScrollView } from '@/ui/screen/ScrollView';
import { H2, Sp } from '@/ui/text/Typography';

const { min, virtual } = strings.classOfferingTexts;

const formatTime = (utc: string) => getDateMoment(utc, true).format(DisplayMealTimeFormat);

/** Shows the details of a class that can be booked, in the classic look. */
export const ClassOfferingDetail = ({ offering }: { offering: ClassOffering }) => {
  const { appointmentType, startDate, endDate, location, notes, organizer } = offering;
  const { appointmentTypeID, duration, isPaidSession, isVirtual, name } = appointmentType;
  const times = `${formatTime(startDate)} - ${formatTime(endDate)} (${duration} ${min.toLowerCase()})`;
  const facts: [IconDefinition, string | undefined | false][] = [
    [icons.farClock, times],
    [icons.falCalendar, getDateMoment(startDate, true).format('dddd, MMM D')],
    [icons.farVideo, isVirtual && virtual],
    [icons.farLocationDot, location?.name],
  ];
  return (
    <ScrollView>
      <View style={styles.facts}>
        <H2 accessibilityRole="header">{name}</H2>
        {facts.map(
          ([icon, text]) =>
            !!text && (
              <View key={text} style={styles.fact}>
                <Icon color={colorTable.colors.grayText} icon={icon} />
                <Sp style={styles.text}>{text}</Sp>
              </View>
            ),
        )}
      </View>
      <ClassDescription description={notes} />
      <TrainerInfo trainer={{ userID: 0, ...organizer }} />
      {isPaidSession && <SessionCreditDetail appointmentTypeID={appointmentTypeID} />}
      <ClassOfferingDetailClientsList offering={offering} />
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  facts: { gap: 14, padding: 16 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { flexShrink: 1 },
});
