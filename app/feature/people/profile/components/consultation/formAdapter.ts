type Field = { value?: string; valid?: boolean; onChangeText: (text: string) => void };

/** What two fields of a form are to the row that shows a phone number with its extension. */
export const formAdapter = (phone: Field, extension: Field) => ({
  phone: phone.value,
  isPhoneValid: phone.valid,
  onChangePhone: phone.onChangeText,
  extension: extension.value,
  isExtValid: extension.valid,
  onChangeExtension: extension.onChangeText,
});
