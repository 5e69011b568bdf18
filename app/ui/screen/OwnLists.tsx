/** Does nothing on phones, which already separate the lists of different windows. */
export { Fragment as OwnLists } from 'react';
