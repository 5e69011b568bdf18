/** How the business writes a currency, from the server. */
export type Currency = {
  code: string;
  symbol: string;
  isSymbolFirst: boolean;
  /**
   * The number of digits after the decimal point: 2 for dollars, 0 for yen. Also used to convert amounts from the
   * smallest unit: with 2 digits, 100 cents are one dollar.
   */
  decimals: number;
};
