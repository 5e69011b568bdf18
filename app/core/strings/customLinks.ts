/**
 * Holds the error for a linked PDF that fails to download.
 */
export const customLinks = {
  errorMessages: {
    downloadPdfError: 'Unable to download the PDF',
  },
};
