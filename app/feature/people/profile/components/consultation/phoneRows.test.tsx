import { fireEvent, screen } from '@testing-library/react-native';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { formAdapter } from '@/feature/people/profile/components/consultation/formAdapter';
import { PhoneExtensionRow } from '@/feature/people/profile/components/consultation/PhoneExtensionRow';
import { PreviewPhoneRow } from '@/feature/people/profile/components/consultation/PreviewPhoneRow';
import { renderIn } from '@/ui/kit/testing/renderIn';

const call = jest.spyOn(externalLinks, 'makePhoneCall').mockResolvedValue(undefined);
beforeEach(() => call.mockClear());

test.each([
  [{ phone: '555 12', extension: '7' }, ['555 12,7']],
  [{ phone: '555 12' }, ['555 12']],
  [{ phone: '555 12', isCallable: false }, []],
  [{ phone: '' }, []],
])('a press on the phone number %p calls %p', (props, dialled) => {
  renderIn(<PreviewPhoneRow title="Work" {...props} />);
  fireEvent.press(screen.getByText('Work'));
  expect(call.mock.calls.flat()).toEqual(dialled);
});

test('a phone number and its extension can be edited, or called if they are read-only', () => {
  const [phone, extension] = [jest.fn(), jest.fn()];
  const fields = formAdapter(
    { value: '555', valid: true, onChangeText: phone },
    { value: '7', valid: false, onChangeText: extension },
  );
  const { rerender } = renderIn(<PhoneExtensionRow title="Work" {...fields} />);
  fireEvent.changeText(screen.getByLabelText('Work'), '556');
  fireEvent.changeText(screen.getByLabelText('Extension'), '8');
  fireEvent.press(screen.getByText('Work'));
  expect([phone.mock.calls, extension.mock.calls, call.mock.calls]).toEqual([[['556']], [['8']], []]);

  rerender(<PhoneExtensionRow editable={false} title="Work" {...fields} />);
  fireEvent.press(screen.getByText('Work'));
  expect(call).toHaveBeenCalledWith('555,7');
  // Screen readers read only the label of a button, and not the number in it.
  expect(screen.getByRole('button').props.accessibilityLabel).toBe('Work, 555, 7');
});
