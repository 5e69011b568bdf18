export const imagePicker = {
  titles: {
    media: 'Select media',
  },
};
