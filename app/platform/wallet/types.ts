/** What became of a pass: the user has taken or declined it, or it was in the wallet before. */
export type PassOutcome = 'added' | 'declined' | 'there';

export type Wallet = {
  /** Does the phone have a wallet that takes passes? */
  canAddPasses: () => Promise<boolean>;
  /** Has the user put a pass into the wallet, in the form in which the server sends it. */
  addPass: (pass: string) => Promise<PassOutcome>;
};
