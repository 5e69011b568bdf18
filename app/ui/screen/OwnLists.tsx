/** Only browsers need this: phones already separate the lists of different windows. */
export { Fragment as OwnLists } from 'react';
