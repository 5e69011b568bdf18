export const DateTimePickerMode = { DateTime: 'datetime', Date: 'date', Time: 'time' } as const;
export type DateTimePickerMode = (typeof DateTimePickerMode)[keyof typeof DateTimePickerMode];

/** How Android shows the picker. iPhones always show wheels. */
export const DateTimePickerDisplay = { Default: 'default', Spinner: 'spinner' } as const;
export type DateTimePickerDisplay = (typeof DateTimePickerDisplay)[keyof typeof DateTimePickerDisplay];

/** On an iPhone the picker is a part of the screen and reports every change. On Android it is a dialog that reports once. */
export type DateTimePickerProps = {
  value: Date;
  mode: DateTimePickerMode;
  display?: DateTimePickerDisplay;
  onChange: (date: Date) => void;
  /** Called when the user closes Android's dialog without choosing a date. */
  onDismiss: () => void;
};
