import { build } from '@/platform/build/build';
import { getTestID as buildTestID, TEST_ID } from '@/ui/kit/testID/table';

export { TEST_ID };

/** The same as `getTestID` in the table, but returns `undefined` in builds without test ids. */
export const getTestID: typeof buildTestID = (id, elementText) =>
  build.automationDisableTestIDs ? undefined : buildTestID(id, elementText);
