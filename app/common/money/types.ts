/** How the business writes a currency, as the server tells it. */
export type Currency = {
  code: string;
  symbol: string;
  isSymbolFirst: boolean;
  /** Digits behind the point, and so how many smallest units make one: 2 for dollars, none for yen. */
  decimals: number;
};
