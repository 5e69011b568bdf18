/** The number to dial. The comma makes the phone pause before it dials the extension. */
export const appendPhoneExtension = (phone: string, extension?: string) =>
  extension ? `${phone},${extension}` : phone;
