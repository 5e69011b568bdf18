import { Portal } from '@gorhom/portal';
import { useState } from 'react';
import { DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';
import { formatPhaseDate } from '@/feature/training/programs/phaseRendering';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { ListItemLink } from '@/ui/list/ListItemLink';

type Props = { title: string; date: string; onChange: (date: string) => void };

/** A row with a date. A press opens a calendar. */
export const DateRow = ({ title, date, onChange }: Props) => {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <ListItemLink onPress={() => setOpen(true)} title={title} value={formatPhaseDate(date)} />
      <Portal>
        <CalendarPicker
          dates={[date]}
          mode={DATE_PICKER_MODE.select}
          onDatesPicked={([picked]) => onChange(picked)}
          onRequestClose={() => setOpen(false)}
          subtitle={false}
          title={title}
          visible={isOpen}
        />
      </Portal>
    </>
  );
};
