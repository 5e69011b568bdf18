export const listRightArrowImages = { back: require('@/assets/made/listRightArrow/icArrow.png') };
export const selectableItemImages = { checked: require('@/assets/made/selectableItem/rectangle.png') };
