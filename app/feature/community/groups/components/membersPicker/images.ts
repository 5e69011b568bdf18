/**
 * Holds the marks for selected and unselected clients in the picker.
 */
export const groupMembersPickerImages = {
  checked: require('@/assets/made/groupMembersPicker/checked.png'),
  unchecked: require('@/assets/made/groupMembersPicker/unchecked.png'),
};
