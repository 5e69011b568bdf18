import { type CSSProperties, useState } from 'react';
import { system } from '@/platform/system/system';
import { DateTimePickerMode, type DateTimePickerProps } from './types';

const { DateTime, Date: Day, Time } = DateTimePickerMode;
const types = { [DateTime]: 'datetime-local', [Day]: 'date', [Time]: 'time' };
const names = { [DateTime]: 'Date and time', [Day]: 'Date', [Time]: 'Time' };

const pad = (value: number) => String(value).padStart(2, '0');
const dayOf = (date: Date) => `${date.getFullYear()}-${pad(date.getMonth() + 1)}-${pad(date.getDate())}`;
const timeOf = (date: Date) => `${pad(date.getHours())}:${pad(date.getMinutes())}`;

const write = (date: Date, mode: DateTimePickerMode) =>
  mode === Day ? dayOf(date) : mode === Time ? timeOf(date) : `${dayOf(date)}T${timeOf(date)}`;
/** Reads the text of the date field. If the field shows only the day, the time comes from `date`, and the other way round. */
const read = (text: string, mode: DateTimePickerMode, date: Date) =>
  new Date(mode === Day ? `${text}T${timeOf(date)}` : mode === Time ? `${dayOf(date)}T${text}` : text);

/** The browser's own date field. It is in the page, or in a dialog if the app runs as an Android phone. */
export const DateTimePicker = ({ value, mode, onChange, onDismiss }: DateTimePickerProps) => {
  const [chosen, setChosen] = useState(value);
  const choose = (text: string) => {
    // While the user types, the date is incomplete and the text is empty. So keep the last date.
    if (!text) return;
    const date = read(text, mode, chosen);
    setChosen(date);
    if (system.isIOS) onChange(date);
  };
  const field = (
    <input
      aria-label={names[mode]}
      defaultValue={write(value, mode)}
      onChange={({ target }) => choose(target.value)}
      style={styles.field}
      type={types[mode]}
    />
  );
  if (system.isIOS) return <div style={styles.page}>{field}</div>;
  return (
    <dialog onCancel={onDismiss} ref={(dialog) => dialog?.showModal()} style={styles.dialog}>
      {field}
      <div style={styles.buttons}>
        <button onClick={onDismiss} style={styles.button} type="button">
          Cancel
        </button>
        <button onClick={() => onChange(chosen)} style={styles.button} type="button">
          OK
        </button>
      </div>
    </dialog>
  );
};

const font = "16px Roboto, 'Noto Sans', Arial, sans-serif";
const styles = {
  page: { display: 'flex', justifyContent: 'center', padding: '48px 24px' },
  field: { padding: '12px 16px', border: '1px solid #79747e', borderRadius: 8, background: '#fff', font },
  dialog: { padding: 24, border: 0, borderRadius: 28, background: '#f3edf7' },
  buttons: { display: 'flex', justifyContent: 'flex-end', gap: 8, marginTop: 24 },
  button: { padding: '10px 12px', border: 0, background: 'none', color: '#6750a4', font, cursor: 'pointer' },
} satisfies Record<string, CSSProperties>;
