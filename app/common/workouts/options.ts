/** An option in a list. */
export type Option<Value extends string = string> = { value: Value; label: string; icon?: number };

/** Options by value, in the order in which they are listed. */
export type OptionTable<Value extends string> = Record<Value, Omit<Option, 'value'>>;

export const toOptions = <Value extends string>(table: OptionTable<Value>) =>
  (Object.keys(table) as Value[]).map((value): Option<Value> => ({ value, ...table[value] }));

export type OptionGroup = {
  title: string;
  value: Option[];
  /** Only one option can be selected. */
  singleChoice?: boolean;
};
