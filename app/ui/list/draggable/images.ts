export const draggableSectionListImages = { menu: require('@/assets/made/draggableSectionList/icMenu.png') };
