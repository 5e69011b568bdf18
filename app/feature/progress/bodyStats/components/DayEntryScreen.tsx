import { type ComponentProps, type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Scheduled } from '@/feature/progress/bodyStats/components/Scheduled';
import { type CalendarItemType, DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';
import { Hideable } from '@/platform/hideable/Hideable';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { Card } from '@/ui/form/Card';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { Loadable } from '@/ui/loading/Loadable';
import type { useEntry } from '@/ui/loading/useEntry';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

type Props<Entry extends { date: string }> = ReturnType<typeof useEntry<Entry>> & {
  id: string;
  date: string;
  type: CalendarItemType;
  onClose: () => void;
  headerLeft: ReactNode;
  /** Renders the header's buttons. `move` opens the calendar in which the user chooses another day for the entry. */
  headerRight: (move: () => void) => ReactNode;
  /** Props of the content that is shown until something has been entered. */
  scheduled: ComponentProps<typeof Scheduled>;
  /** Renders an entry that has values. */
  children: (entry: Entry) => ReactNode;
};

/** The screen of a client's entry for one day: its values, or a button to enter them. */
export const DayEntryScreen = <Entry extends { date: string; status?: string }>({
  entry,
  inProgress,
  date,
  title,
  outcome,
  id,
  type,
  onClose,
  headerLeft,
  headerRight,
  scheduled,
  children,
}: Props<Entry>) => {
  const [isMoving, setMoving] = useState(false);
  return (
    <>
      <Hideable isHidden={isMoving} style={styles.screen}>
        <BackHardwareHandler
          onBack={() => {
            if (isMoving) setMoving(false);
            else onClose();
            return true;
          }}
        />
        <Header
          {...buildHeaderProps({
            disabled: inProgress,
            headerTitle: title,
            headerLeft,
            headerRight: headerRight(() => setMoving(true)),
          })}
        />
        <Card>
          <Loadable data={entry} {...outcome}>
            {(known) => (known.status === 'tracked' ? children(known) : <Scheduled {...scheduled} />)}
          </Loadable>
          <FullScreenLoader inProgress={inProgress} />
        </Card>
      </Hideable>
      <CalendarPicker
        itemToMove={{ type, id, date }}
        mode={DATE_PICKER_MODE.move}
        onRequestClose={() => setMoving(false)}
        visible={isMoving}
      />
    </>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
