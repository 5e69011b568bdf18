export const headerDropdownImages = { icArrowDown: require('@/assets/made/headerDropdown/icArrowDown.png') };
