/** The result of adding a pass: the user has accepted or declined it, or it was already in the wallet. */
export type PassOutcome = 'added' | 'declined' | 'there';

export type Wallet = {
  /** Resolves to true if the phone has a wallet that accepts passes. */
  canAddPasses: () => Promise<boolean>;
  /** Asks the user to add a pass to the wallet. `pass` is the file from the server in Base64. */
  addPass: (pass: string) => Promise<PassOutcome>;
};
