import { build } from '@/platform/build/build';
import { getTestID as buildTestID, TEST_ID } from '@/ui/kit/testID/table';

export { TEST_ID };

/** As `getTestID` of the table, but gives no ids in builds that are to carry none. */
export const getTestID: typeof buildTestID = (id, elementText) =>
  build.automationDisableTestIDs ? undefined : buildTestID(id, elementText);
