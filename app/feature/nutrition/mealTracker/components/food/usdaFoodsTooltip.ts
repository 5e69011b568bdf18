import { createSheet } from '@/ui/sheets/createSheet';

const [channel, open, close] = createSheet();
export const usdaFoodsTooltipChannel = channel;
/** Explains what a verified food is. */
export const openUsdaFoodsTooltipSheet = open;
export const closeUsdaFoodsTooltipSheet = close;
