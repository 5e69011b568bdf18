export const messengerTile = {
  productNotAvailable: 'This product offer is no longer available.',
  buy: 'BUY',
  buyNow: 'BUY NOW',
  signUp: 'SIGN UP',
  appointmentNotAvailable: 'This appointment is no longer available for booking.',
  bookNow: 'BOOK NOW',
  appointmentLength: (minutes: number, isVirtual?: boolean) => `${minutes} mins${isVirtual ? ', Video call' : ''}`,
  clientOnlyWarning: 'Only client can book appointment using this link.',
};
