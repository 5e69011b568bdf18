export const msgrNewBtn = {
  newBtnTxt: 'New',
};
