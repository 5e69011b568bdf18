/*
 * Keeps the tapped day in local state until the user confirms, then dispatches one action with the
 * old and the new day. Until then, a tap just moves the mark, and cancelling leaves the item
 * alone.
 */
import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { formatDate } from '@/common/dates/dayTitles';
import { colorTable } from '@/common/theme/colorTable';
import { moveItem } from '@/feature/schedule/calendar/actions';
import type { ItemToMove } from '@/feature/schedule/calendar/types';
import { CalendarListComponent } from '@/ui/calendar/CalendarListComponent';
import { CalendarPage, type ClosePicker } from '@/ui/calendar/CalendarPage';
import { buildMarkedDates } from '@/ui/calendar/marking';

export type MovePickerProps = {
  itemToMove: ItemToMove;
  title?: string;
  /** Called before the item is moved. */
  saveMove?: () => void;
};

/** Moves a calendar item to the day that the user selects. */
export const MovePicker = ({
  itemToMove: { type, id, date },
  title = formatDate(date),
  saveMove,
  onCancel,
}: MovePickerProps & { onCancel: ClosePicker }) => {
  const dispatch = useDispatch();
  // Has no setter, so the list isn't given another month to open on when the user taps a day.
  const [current] = useState(getAPIFormattedDate(date));
  // Starts at the item's own day. Confirming without a tap therefore dispatches a move to that
  // same day.
  const [newDate, setNewDate] = useState(current);
  // The order matters to callers: `saveMove` runs before the dispatch, and the picker asks to
  // close last.
  const move = () => {
    saveMove?.();
    dispatch(moveItem({ type, id, date, newDate, showInfoBlock: false }));
    onCancel({ isMoved: true });
  };
  return (
    <CalendarPage cancelText="CANCEL" confirmText="MOVE" onCancel={onCancel} onConfirm={move} title={title}>
      <CalendarListComponent
        current={current}
        markedDates={buildMarkedDates([newDate], colorTable.colors.lightBlue)}
        onDayPress={({ dateString }) => setNewDate(dateString)}
      />
    </CalendarPage>
  );
};
