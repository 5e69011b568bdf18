import { StyleSheet } from 'react-native';

/**
 * Creates each style at its first use. React Native for Web writes the CSS rules for all styles of a module as soon as the
 * module loads, and the app loads many at the start that it doesn't show yet.
 */
export const writeWhenDrawn = () => {
  const { create } = StyleSheet;
  const createLate = (styles: object) => {
    const late = {};
    for (const [name, style] of Object.entries(styles)) {
      const write = () => {
        const value = create({ [name]: style })[name];
        Object.defineProperty(late, name, { enumerable: true, value });
        return value;
      };
      Object.defineProperty(late, name, { configurable: true, enumerable: true, get: write });
    }
    return late;
  };
  Object.assign(StyleSheet, { create: createLate });
};
