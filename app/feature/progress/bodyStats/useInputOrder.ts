import { useRef } from 'react';
import type { TextInput } from 'react-native';

/** Leads from each field to the next one, in the order of their names. */
export const useInputOrder = <Name extends string>(names: readonly Name[]) => {
  const inputs = useRef<Partial<Record<Name, TextInput | null>>>({});
  return (name: Name) => {
    const next = names[names.indexOf(name) + 1];
    return {
      ref: (input: TextInput | null) => {
        inputs.current[name] = input;
      },
      lastInputField: !next,
      onSubmitEditing: () => {
        if (next) inputs.current[next]?.focus();
      },
    };
  };
};
