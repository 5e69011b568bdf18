import { getChangeClientErrorText } from '@/common/user/requests/changeClientError';

test.each([
  ['the server gives no reason', { response: { status: 406, data: '' } }, 'No privilege to manage user'],
  ['the server gives a reason', { response: { status: 406, data: { message: 'Not on Sundays' } } }, 'Not on Sundays'],
  ['there is no response', new Error('Network Error'), 'Please check your internet connection'],
])('the error message for a regular trainer if %s', (_, failure, message) => {
  expect(getChangeClientErrorText(true, failure).message).toBe(message);
});
