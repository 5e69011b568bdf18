import { StyleSheet } from 'react-native';

/**
 * React Native for Web writes the rules of all styles of a module as soon as it is evaluated, and a start evaluates many that
 * draw nothing yet. Here each style waits until somebody reads it.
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
