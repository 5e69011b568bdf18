import type { Page } from 'playwright-core';

/** The dialog with a celebration, which covers the current screen. */
export const celebration = (page: Page) =>
  page.getByRole('dialog').filter({ has: page.getByTestId('test:id/nav_bar_close') });

/** Closes the celebration. */
export const endCelebration = async (page: Page) => {
  await celebration(page).getByTestId('test:id/nav_bar_close').click();
  await celebration(page).waitFor({ state: 'detached' });
};
