import { Fragment } from 'react';

/* These components do nothing in browsers, because the page tells the browser to make room for the keyboard. */
export { Fragment as KeyboardHost, Fragment as KeyboardRoom };
