/** The number to dial. The phone waits a moment at a comma, until somebody has answered. */
export const appendPhoneExtension = (phone: string, extension?: string) =>
  extension ? `${phone},${extension}` : phone;
