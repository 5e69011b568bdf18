type Field = { value?: string; valid?: boolean; onChangeText: (text: string) => void };

/** Converts the form fields for a phone number and its extension to the props of `PhoneExtensionRow`. */
export const formAdapter = (phone: Field, extension: Field) => ({
  phone: phone.value,
  isPhoneValid: phone.valid,
  onChangePhone: phone.onChangeText,
  extension: extension.value,
  isExtValid: extension.valid,
  onChangeExtension: extension.onChangeText,
});
