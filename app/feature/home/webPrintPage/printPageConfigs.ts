/*
 * Builds the print page's check-in history request from two date strings, which pass through
 * unchanged.
 */
import { type PrintConfig, PrintPages } from '@/feature/home/webPrintPage/types';

export const printPageConfigs = {
  buildXolCheckInHistoryConfig: (startDate: string, endDate: string): PrintConfig => ({
    type: PrintPages.xolCheckInHistory,
    props: { startDate, endDate },
  }),
};
