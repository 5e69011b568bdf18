import { type ComponentType, createContext } from 'react';
import { TextInput } from 'react-native';

/** The component that draws text fields. Sheets provide another one, which lets the sheet rise above the keyboard. */
export const PlatformField = createContext<ComponentType<any>>(TextInput);
