import type { Page } from 'playwright-core';

/** The overlay that celebrates over whatever is open. */
export const celebration = (page: Page) =>
  page.getByRole('dialog').filter({ has: page.getByTestId('test:id/nav_bar_close') });

/** Goes on with what lies below. */
export const endCelebration = async (page: Page) => {
  await celebration(page).getByTestId('test:id/nav_bar_close').click();
  await celebration(page).waitFor({ state: 'detached' });
};
