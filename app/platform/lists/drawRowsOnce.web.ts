type Fields = Record<string, unknown>;
type Cell = { props: Fields; state: { separatorProps: Fields } };
const { default: CellRenderer } =
  require('react-native-web/dist/vendor/react-native/VirtualizedList/VirtualizedListCellRenderer') as {
    default: { prototype: { shouldComponentUpdate?: (props: Fields, state: Cell['state']) => boolean } };
  };

/**
 * Compares two sets of props. Ignores `onCellFocusCapture`: the list creates a new function for it each time, but the
 * function always does the same.
 */
const isSame = (last: Fields, next: Fields) =>
  Object.keys(next).every((name) => last[name] === next[name] || name === 'onCellFocusCapture');

/** Prevents rows from rendering again while a list scrolls. In browsers, a list renders all its rows whenever it adds some. */
export const drawRowsOnce = () => {
  CellRenderer.prototype.shouldComponentUpdate = function (this: Cell, props, state) {
    return !isSame(this.props, props) || !isSame(this.state.separatorProps, state.separatorProps);
  };
};
