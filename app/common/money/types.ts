/** How the business writes a currency, from the server. */
export type Currency = {
  code: string;
  symbol: string;
  isSymbolFirst: boolean;
  /**
   * The number of digits after the decimal point: 2 for dollars, 0 for yen. It also says how many of the smallest units make
   * one.
   */
  decimals: number;
};
