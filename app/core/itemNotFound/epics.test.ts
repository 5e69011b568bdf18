import { of } from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import { errorItemNotFound } from '@/core/itemNotFound/actions';
import { errorItemNotFoundEpic } from '@/core/itemNotFound/epics';
import { showInfo } from '@/core/requests/actions';

test.each([
  [errorItemNotFound(), [showInfo('Unable to retrieve data', '')]],
  [errorItemNotFound('It is gone.', true), [showInfo('Unable to retrieve data', 'It is gone.'), navigateBack()]],
])('shows a message that the item no longer exists, and closes its screen if requested', (action, expected) => {
  const answers: unknown[] = [];
  errorItemNotFoundEpic(of(action) as any, {} as any, {} as any).subscribe((answer) => answers.push(answer));
  expect(answers).toEqual(expected);
});
