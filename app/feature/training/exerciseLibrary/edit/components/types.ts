export type OptionProps = { value: string; onPress?: () => void; editable: boolean };

/** If the business has no label for a tag, its name is shown. */
export type TagItem = { name: string; label?: string };
