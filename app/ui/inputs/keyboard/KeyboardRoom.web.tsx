import { Fragment } from 'react';

/* The page asks the browser to make the room. */
export { Fragment as KeyboardHost, Fragment as KeyboardRoom };
