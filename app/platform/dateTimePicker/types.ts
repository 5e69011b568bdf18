export const DateTimePickerMode = { DateTime: 'datetime', Date: 'date', Time: 'time' } as const;
export type DateTimePickerMode = (typeof DateTimePickerMode)[keyof typeof DateTimePickerMode];

/** How Android draws it. iPhones have wheels. */
export const DateTimePickerDisplay = { Default: 'default', Spinner: 'spinner' } as const;
export type DateTimePickerDisplay = (typeof DateTimePickerDisplay)[keyof typeof DateTimePickerDisplay];

/** On an iPhone the picker lies in the page and tells every change; on Android it is a dialog that answers once. */
export type DateTimePickerProps = {
  value: Date;
  mode: DateTimePickerMode;
  display?: DateTimePickerDisplay;
  onChange: (date: Date) => void;
  /** Android's dialog was left without a date. */
  onDismiss: () => void;
};
