type Fields = Record<string, unknown>;
type Cell = { props: Fields; state: { separatorProps: Fields } };
const { default: CellRenderer } =
  require('react-native-web/dist/vendor/react-native/VirtualizedList/VirtualizedListCellRenderer') as {
    default: { prototype: { shouldComponentUpdate?: (props: Fields, state: Cell['state']) => boolean } };
  };

/** The list gives its rows this function anew each time, and it always does the same. */
const isSame = (last: Fields, next: Fields) =>
  Object.keys(next).every((name) => last[name] === next[name] || name === 'onCellFocusCapture');

/** In the browser, a list that is scrolled draws all its rows again whenever it adds some. As on phones, these stay. */
export const drawRowsOnce = () => {
  CellRenderer.prototype.shouldComponentUpdate = function (this: Cell, props, state) {
    return !isSame(this.props, props) || !isSame(this.state.separatorProps, state.separatorProps);
  };
};
