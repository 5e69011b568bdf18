import { getChangeClientErrorText } from '@/common/user/requests/changeClientError';

test.each([
  ['the server has refused without a word', { response: { status: 406, data: '' } }, 'No privilege to manage user'],
  ['it has said why', { response: { status: 406, data: { message: 'Not on Sundays' } } }, 'Not on Sundays'],
  ['no answer came', new Error('Network Error'), 'Please check your internet connection'],
])('what a regular trainer reads where %s', (_, failure, message) => {
  expect(getChangeClientErrorText(true, failure).message).toBe(message);
});
