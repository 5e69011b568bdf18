export const pickerImages = { checkmark: require('@/assets/made/picker/checkmark.png') };
