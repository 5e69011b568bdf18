/** Phones keep the lists of a window apart by themselves. */
export { Fragment as OwnLists } from 'react';
