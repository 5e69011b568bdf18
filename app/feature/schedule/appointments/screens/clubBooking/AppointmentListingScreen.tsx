/*
 * Lists bookable appointment types in titled sections and opens the free slots of the one that is
 * pressed. One hook supplies the loading state, the failure and the flat list, while the sections
 * come from a store selector, and the screen combines the two. Another hook handles the choice of
 * club, whose button appears only when there is a club. The slot hook returns both the press
 * handler and a notice, which is rendered after the card.
 */
import { StyleSheet, View } from 'react-native';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { AppointmentSelfBookTypeItem } from '@/feature/schedule/appointments/components/booking/AppointmentSelfBookTypeItem';
import { BookingDayStrip } from '@/feature/schedule/appointments/components/booking/BookingDayStrip';
import { NoAppointments } from '@/feature/schedule/appointments/components/booking/NoAppointments';
import { useClubAppointments } from '@/feature/schedule/appointments/components/booking/useClubAppointments';
import { useClubFilter } from '@/feature/schedule/appointments/components/booking/useClubFilter';
import { useOpenClubSlots } from '@/feature/schedule/appointments/components/booking/useOpenClubSlots';
import { ClubButton } from '@/feature/schedule/appointments/screens/clubBooking/ClubButton';
import { getAppointmentsByCategory } from '@/feature/schedule/appointments/selectors';
import type { AssociatedAppointment } from '@/feature/schedule/appointments/types';
import { Card } from '@/ui/form/Card';
import { ListDivider } from '@/ui/list/ListDivider';
import { NoContent } from '@/ui/loading/NoContent';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { SectionList } from '@/ui/screen/SectionList';
import { column } from '@/ui/screen/screenSize';
import { SectionTitle } from '@/ui/text/SectionTitle';

const texts = strings.appointmentTexts.bookNextAppointment;

/**
 * A negative count means free, just like the flag, and a missing count is treated as 0. A count of
 * 3 gives the label followed by ": 3", a missing one gives ": 0", and -1 gives the text for free
 * sessions.
 */
const formatSessions = ({ isFree, sessionCount = 0 }: AssociatedAppointment) =>
  isFree || sessionCount < 0 ? texts.freeSessions : `${texts.availableSessions}: ${sessionCount}`;

/** Lists the appointment types that the member can book at a club, under the club's own categories. */
export const AppointmentListingScreen = () => {
  // The same load function serves the retry button and the pull to refresh.
  const { appointments, isLoading, hasFailed, load } = useClubAppointments();
  const { club, chooseClub } = useClubFilter();
  // The notice has to stay in the rendered output, or whatever the hook wants to tell the member
  // would not appear.
  const { openSlots, notice } = useOpenClubSlots();
  const sections = useAppSelector(getAppointmentsByCategory);
  // Separates the states of the screen. Empty and loading shows only the progress overlay, empty
  // and idle shows the error or the hint that there are no appointments, and a filled list stays
  // visible during a reload.
  const isEmpty = !appointments.length;
  // The key joins type and level so that one type can be listed at several levels: type 7 gives
  // "7_Gold" and "7_Silver". An empty list is passed as no sections at all, because a section list
  // also counts headers, and a section without rows would keep the empty component from showing.
  // The refresh control is always told that it is not refreshing, so its spinner does not follow
  // the loading state.
  return (
    <>
      <HideTalkingHead />
      <Header headerLeft={<BackButton />} headerTitle={texts.reskinTitle} />
      <Card>
        {club && (
          <View style={styles.club}>
            <ClubButton onClubNamePress={chooseClub} selectedLocationName={club.locationName} />
          </View>
        )}
        <BookingDayStrip />
        <ListDivider />
        <View style={styles.list}>
          {!(isEmpty && isLoading) && (
            <SectionList
              contentContainerStyle={styles.rows}
              ItemSeparatorComponent={ListDivider}
              keyExtractor={({ externalAppointmentTypeID, eventLevelName }) =>
                `${externalAppointmentTypeID}_${eventLevelName}`
              }
              ListEmptyComponent={
                <NoContent
                  empty={<NoAppointments />}
                  onRetry={load}
                  status={hasFailed ? Status.Error : Status.Success}
                />
              }
              refreshControl={<RefreshTintedControl onRefresh={load} refreshing={false} />}
              renderItem={({ item }) => (
                <AppointmentSelfBookTypeItem
                  details={formatSessions(item)}
                  duration={item.duration}
                  level={item.eventLevelName}
                  name={item.name}
                  onPress={() => openSlots(item)}
                  virtual={item.isVideoCall ?? false}
                />
              )}
              renderSectionHeader={({ section: { title } }) => (
                <View style={styles.title}>
                  <SectionTitle>{title}</SectionTitle>
                </View>
              )}
              sections={isEmpty ? [] : sections}
              showsVerticalScrollIndicator={false}
              stickySectionHeadersEnabled={false}
            />
          )}
          <ProgressLayoutOverlay refreshing={isLoading && isEmpty} />
        </View>
      </Card>
      {notice}
    </>
  );
};

/**
 * Growing the content container to the full height gives the empty state the whole list area,
 * while longer lists still scroll.
 */
const styles = StyleSheet.create({
  club: { ...column, alignItems: 'flex-start', paddingHorizontal: 16, paddingTop: 16 },
  list: { flex: 1 },
  rows: { ...column, flexGrow: 1 },
  title: { paddingHorizontal: 16 },
});
