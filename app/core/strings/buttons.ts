/**
 * Holds general button labels, with opposite pairs for expanding and collapsing content.
 */
export const buttons = {
  save: 'Save',
  submit: 'Submit',
  showMore: 'Show more',
  showLess: 'Show less',
  readMore: 'Read more',
  readLess: 'Read less',
};
