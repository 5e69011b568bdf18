/** "QRCode" is drawn as such; every other kind as bars. */
export const DigitalPassesCardType = { barCode: 'UPC', qrCode: 'QRCode' } as const;
export type DigitalPassesCardType = (typeof DigitalPassesCardType)[keyof typeof DigitalPassesCardType];

/** `isLoading` while the access card is being put into the phone's wallet. */
export type DigitalPassesState = { isLoading: boolean };

declare module '@/core/store/state' {
  interface RootState {
    digitalPasses: DigitalPassesState;
  }
}
