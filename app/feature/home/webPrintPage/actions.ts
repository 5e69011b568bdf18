import { createAction } from '@/core/store/action';
import type { PrintConfig } from '@/feature/home/webPrintPage/types';

/** Opens the page in the phone's browser, which prints it. */
export const openWebPrintPage = createAction('OPEN_WEB_PRINT_PAGE', (config: PrintConfig) => ({ payload: { config } }));
