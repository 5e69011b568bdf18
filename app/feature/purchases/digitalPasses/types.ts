/** The club's barcode type. Every value other than "QRCode" is shown as a barcode. */
export const DigitalPassesCardType = { barCode: 'UPC', qrCode: 'QRCode' } as const;
export type DigitalPassesCardType = (typeof DigitalPassesCardType)[keyof typeof DigitalPassesCardType];

/** `isLoading` is true while the access card is being added to the phone's wallet. */
export type DigitalPassesState = { isLoading: boolean };

declare module '@/core/store/state' {
  interface RootState {
    digitalPasses: DigitalPassesState;
  }
}
