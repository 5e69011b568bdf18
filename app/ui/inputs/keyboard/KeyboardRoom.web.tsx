import { Fragment } from 'react';

/* The page tells the browser to make room for the keyboard. */
export { Fragment as KeyboardHost, Fragment as KeyboardRoom };
