/*
 * Mounts two screens on one store, focused and unfocused, and records which of them
 * `useWorkflowRoute` asks to reopen.
 */
import { NavigationContext } from '@react-navigation/native';
import { render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { updateWorkflowRoute } from '@/common/workflow/actions';
import { useWorkflowRoute } from '@/common/workflow/useWorkflowRoute';

const Screen = ({ name }: { name: string }) => {
  useWorkflowRoute(name);
  return null;
};

test("a screen that is restored below another one isn't stored as the screen to reopen", () => {
  const remembered: string[] = [];
  // The reducer only records the keys, in the order in which they are dispatched.
  const store = createStore((state = null, action) => {
    if (updateWorkflowRoute.match(action)) remembered.push(action.payload.key);
    return state;
  });
  // `whenClosed` subscribes through `addListener` on mount, so the fake navigation needs it
  // besides `isFocused`.
  const draw = (name: string, isFocused: boolean) => (
    <NavigationContext value={{ isFocused: () => isFocused, addListener: jest.fn() } as any}>
      <Screen name={name} />
    </NavigationContext>
  );
  // The lower screen renders last, since its code loads later.
  render(
    <Provider store={store}>
      {draw('checkout', true)}
      {draw('form', false)}
    </Provider>,
  );
  // The effects of siblings run in their order, so without the focus check "form" would follow as
  // the last key and replace "checkout".
  expect(remembered).toEqual(['checkout']);
});
