export type OptionProps = { value: string; onPress?: () => void; editable: boolean };

/** One that the business has no word for is shown by its name. */
export type TagItem = { name: string; label?: string };
