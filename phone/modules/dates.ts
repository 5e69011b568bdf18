/* The phone's date and time pickers. */

type Mode = 'date' | 'time' | 'datetime';

const pad = (value: number) => String(value).padStart(2, '0');
const dayOf = (date: Date) => `${date.getFullYear()}-${pad(date.getMonth() + 1)}-${pad(date.getDate())}`;
const timeOf = (date: Date) => `${pad(date.getHours())}:${pad(date.getMinutes())}`;
const fields = {
  date: { type: 'date', name: 'Date', write: dayOf, read: (text: string, before: Date) => `${text}T${timeOf(before)}` },
  time: { type: 'time', name: 'Time', write: timeOf, read: (text: string, before: Date) => `${dayOf(before)}T${text}` },
  datetime: {
    type: 'datetime-local',
    name: 'Date and time',
    write: (date: Date) => `${dayOf(date)}T${timeOf(date)}`,
    read: (text: string) => text,
  },
};

/** Turns an input element into a date field, which calls `onChange` when the user changes the date. */
export const dateField = (input: HTMLInputElement, mode: Mode, value: number, onChange: (date: Date) => void) => {
  const { type, name, write, read } = fields[mode];
  let chosen = new Date(value);
  input.type = type;
  input.ariaLabel = name;
  input.value = write(chosen);
  input.oninput = () => {
    if (!input.value) return;
    chosen = new Date(read(input.value, chosen));
    onChange(chosen);
  };
};

/** Android's dialog for choosing a date or a time. */
const dialogFor = (mode: Mode) => ({
  open: ({ value }: { value: number }) =>
    new Promise((resolve) => {
      let chosen = new Date(value);
      const dialog = document.createElement('dialog');
      const input = document.createElement('input');
      dateField(input, mode, value, (date) => {
        chosen = date;
      });
      const end = (action: string) => {
        dialog.remove();
        resolve({ action, timestamp: chosen.getTime(), utcOffset: -chosen.getTimezoneOffset() });
      };
      const button = (textContent: string, action: string) =>
        Object.assign(document.createElement('button'), { textContent, onclick: () => end(action) });
      dialog.append(input, button('Cancel', 'dismissedAction'), button('OK', `${mode}SetAction`));
      dialog.oncancel = () => end('dismissedAction');
      document.body.append(dialog);
      dialog.showModal();
    }),
  dismiss: async () => true,
});
export const datePickers = { RNCDatePicker: dialogFor('date'), RNCTimePicker: dialogFor('time') };
