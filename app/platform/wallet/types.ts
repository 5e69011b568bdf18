export type Wallet = {
  /** Does the phone have a wallet that takes passes? */
  canAddPasses: () => Promise<boolean>;
  /** Has the user put a pass into the wallet, in the form in which the server sends it. Rejects when it isn't in there. */
  addPass: (pass: string) => Promise<void>;
};
