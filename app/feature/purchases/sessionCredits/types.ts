/** What the editor of new credits begins with. */
export type CreditOffer = { from: 'calendar' | 'clientProfile'; selectedClients: { userID: number }[] };

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** The prepaid sessions of a client; the user's own when nobody is named. */
    SessionCredit: { userID?: number };
    GiftSessionCredits: { sendOffer?: CreditOffer };
  }
}
