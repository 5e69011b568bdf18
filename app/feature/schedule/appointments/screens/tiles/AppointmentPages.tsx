import { type ReactNode, useContext, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { ClientsTileView } from '@/feature/schedule/appointments/screens/tiles/ClientsTileView';
import { getTilePages, type Tile } from '@/feature/schedule/appointments/screens/tiles/pages';
import { getAppointmentEditMode, showQMTrainerEditHeader } from '@/feature/schedule/appointments/selectors';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { Foot } from '@/ui/screen/Foot';
import { Feet } from '@/ui/screen/useScroller';
import { FooterPagination } from '@/ui/tabs/FooterPagination';
import { HorizontalPager, type PagerHandle } from '@/ui/tabs/HorizontalPager';

type Props = {
  appointment: Appointment;
  /** Opens the trainer's list to select clients, on the first page. */
  addClients: () => void;
  /** The appointment itself, as the first page. */
  children: ReactNode;
};

/** The first page has no client tiles, because it shows the appointment itself. */
const first: Tile[] = [];

/**
 * Shows the appointment, followed by pages with information about its clients. Hides these pages while the appointment is
 * edited.
 */
export const AppointmentPages = ({ appointment, addClients, children }: Props) => {
  const { width } = useWindowDimensions();
  const pager = useRef<PagerHandle>(null);
  const isEditing = useAppSelector(getAppointmentEditMode(appointment.id));
  const canEdit = useAppSelector(showQMTrainerEditHeader(appointment));
  const [active, setActive] = useState(0);
  // Each client tile loads data, and a class of thirty clients has many pages. So render a page only after the user has swiped
  // to the page before it.
  const [reached, setReached] = useState(0);

  const pages = isEditing ? [first] : [first, ...getTilePages(appointment, canEdit)];
  const hasDots = pages.length > 1;
  const feet = useContext(Feet);
  const add = () => {
    pager.current?.scrollToIndex(0);
    addClients();
  };
  return (
    <View style={styles.screen}>
      {/* The dots below the pages already cover the space of the system's buttons, so the pages don't leave it free again. */}
      <Feet value={hasDots ? undefined : feet}>
        <HorizontalPager
          controlRef={pager}
          data={pages}
          hidePageIndicator
          keyExtractor={(_, index) => String(index)}
          onPageChange={(index) => {
            setActive(index);
            setReached(Math.max(reached, index + 1));
          }}
          pageWidth={width}
          renderItem={({ item, index }) => {
            if (!index) return <View style={styles.page}>{children}</View>;
            if (index > reached) return null;
            return <ClientsTileView addClients={add} appointment={appointment} tiles={item} />;
          }}
        />
      </Feet>
      {hasDots && (
        <Foot>
          <FooterPagination active={Math.min(active, pages.length - 1)} number={pages.length} style={styles.dots} />
        </Foot>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  page: { flex: 1 },
  dots: { marginBottom: 10 },
});
