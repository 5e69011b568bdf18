import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { BackHandler, Text, TextInput } from 'react-native';
import { Provider } from 'react-redux';
import { defer } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import { updateWorkflowState } from '@/common/workflow/actions';
import { endForm } from '@/common/workflow/endForm';
import { beginSaving, keepEntries } from '@/common/workflow/saving';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import { ifConnected } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { alert } from '@/platform/alert/alert';
import { network } from '@/platform/network/network';
import { type FormEdit, useEditor } from '@/ui/form/useEditor';

type Pet = { name: string; age: string };
const rex: Pet = { name: 'Rex', age: '3' };

type Props = { record?: Pet };
type Handlers = { onSave: (edit: FormEdit<Pet>) => void; onLeave: () => void };

/** Creates the action that is restored if Android ends the app during a choice. */
let toRename: (name: string) => Action;
const Form = ({ record = rex, ...handlers }: Props & Handlers) => {
  const { values, change, toChange, isChanged, save, leave } = useEditor({ name: 'pet', id: 7, record, ...handlers });
  toRename = (name) => toChange({ name });
  return (
    <>
      <TextInput accessibilityLabel="Name" onChangeText={(name) => change({ name })} value={values.name} />
      <TextInput accessibilityLabel="Age" onChangeText={(age) => change({ age })} value={values.age} />
      <Text onPress={save}>{isChanged ? 'Save' : 'Saved'}</Text>
      <Text onPress={leave}>Cancel</Text>
    </>
  );
};

const start = () => {
  const onSave = jest.fn<void, [FormEdit<Pet>]>();
  const onLeave = jest.fn();
  const onBack = jest.spyOn(BackHandler, 'addEventListener');
  const ask = jest.spyOn(alert, 'show').mockReset();
  const store = keepingStore(stateOf('fullClient'));
  const draw = (props: Props) => (
    <Provider store={store}>
      <Form onLeave={onLeave} onSave={onSave} {...props} />
    </Provider>
  );
  const view = render(draw({}));
  return {
    ...{ onSave, onLeave, ask, store },
    set: (props: Props) => view.rerender(draw(props)),
    unmount: () => view.unmount(),
    again: () => render(draw({})),
    /** Presses the phone's back button. */
    back: () => act(() => void onBack.mock.lastCall?.[1]({ type: 'hardwareBackPress', timeStamp: 0 })),
  };
};
const type = (field: string, text: string) => fireEvent.changeText(screen.getByLabelText(field), text);
const press = (text: string) => fireEvent.press(screen.getByText(text));
const texts = () => ['Name', 'Age'].map((field) => screen.getByLabelText(field).props.value);

test("a form merges the user's changes into a record that changes meanwhile, and saves them with the values that the user has seen", () => {
  const { set, onSave } = start();
  type('Name', 'Max');
  set({ record: { name: 'Rexy', age: '4' } });
  expect(texts()).toEqual(['Max', '4']);
  press('Save');
  expect(onSave).toHaveBeenLastCalledWith({
    values: { name: 'Max', age: '4' },
    // The user's own name hides the record's new name. So the last name that the user has seen is the old one.
    seen: { name: 'Rex', age: '4' },
    changes: { name: 'Max' },
  });
  // The server has saved the change.
  set({ record: { name: 'Max', age: '4' } });
  expect(screen.getByText('Saved')).toBeTruthy();
});

test('a change right before "Save" is saved, even without a render in between', () => {
  const { onSave } = start();
  const { onChangeText } = screen.getByLabelText('Name').props;
  const { onPress } = screen.getByText('Saved').props;
  act(() => {
    onChangeText('Max');
    onPress();
  });
  expect(onSave.mock.calls).toEqual([[{ values: { ...rex, name: 'Max' }, seen: rex, changes: { name: 'Max' } }]]);
});

test("a form that is being saved can't be saved again, closes without a question, and keeps its entries after an error", () => {
  const { onSave, onLeave, ask, back } = start();
  type('Age', '5');
  let end = () => {};
  onSave.mockImplementation(() => {
    end = beginSaving('pet_7');
  });
  press('Save');
  press('Save');
  press('Cancel');
  back();
  expect([onSave, onLeave, ask].map((spy) => spy.mock.calls.length)).toEqual([1, 2, 0]);
  act(end);
  expect(texts()).toEqual(['Rex', '5']);
  press('Save');
  expect(onSave).toHaveBeenCalledTimes(2);
  act(end);
});

test('a form that finds no connection can be saved again, and still asks before it is left', () => {
  const { onSave, ask } = start();
  const isConnected = jest.spyOn(network, 'isConnected').mockReturnValue(false);
  const services: any = { NavigationService: { selectors: { getSnapshot: () => undefined } } };
  const sent = jest.fn();
  onSave.mockImplementation(
    () =>
      void defer(sent)
        .pipe(
          endForm(services, () => []),
          ifConnected,
        )
        .subscribe(),
  );
  type('Age', '5');
  press('Save');
  press('Cancel');
  press('Save');
  isConnected.mockRestore();
  expect([onSave, ask, sent].map((spy) => spy.mock.calls.length)).toEqual([2, 1, 0]);
  expect(texts()).toEqual(['Rex', '5']);
});

test('entries that are being saved, or were rejected after the user had left, are there when the form opens again', () => {
  const { store, unmount, again } = start();
  type('Age', '5');
  const end = beginSaving('pet_7');
  unmount();
  keepEntries('pet_7');
  end();
  const next = again();
  expect(texts()).toEqual(['Rex', '5']);
  next.unmount();
  expect(store.getState().workflowState.byKey).toEqual({});
});

test('a changed form asks before it is left, also by the back button', () => {
  const { onLeave, ask, back } = start();
  back();
  press('Cancel');
  expect([onLeave.mock.calls.length, ask.mock.calls.length]).toEqual([2, 0]);
  type('Age', '5');
  back();
  press('Cancel');
  expect([onLeave.mock.calls.length, ask.mock.calls.length]).toEqual([2, 2]);
  ask.mock.calls[1][0].buttons?.[1].onPress?.();
  expect(onLeave).toHaveBeenCalledTimes(3);
});

test('entries are restored after the app was killed and merged into the current record, and are deleted when the form is left', () => {
  const { store, unmount, again } = start();
  type('Age', '5');
  const [[key, { state }]] = Object.entries(store.getState().workflowState.byKey);
  unmount();
  expect(store.getState().workflowState.byKey).toEqual({});
  // The entries as the device restores them.
  store.dispatch(
    updateWorkflowState({ ...state, seen: { name: 'Old', age: '3' }, edited: { name: 'Old', age: '5' } }, key),
  );
  again();
  expect(texts()).toEqual(['Rex', '5']);
});

test('a choice that the user made while the app was killed is merged into the earlier entries', () => {
  const { store, unmount, again } = start();
  type('Age', '5');
  const rename = toRename('Max');
  unmount();
  store.dispatch(rename);
  again();
  expect(texts()).toEqual(['Max', '5']);
});

test('a form that opens while the previous one slides away starts empty, and keeps its own entries', () => {
  const store = keepingStore(stateOf('fullClient'));
  const closings: Record<string, (() => void)[]> = { last: [], next: [] };
  const draw = (...names: string[]) => (
    <Provider store={store}>
      {names.map((name) => {
        const addListener = (_event: string, end: () => void) => {
          closings[name].push(end);
        };
        return (
          <NavigationContext
            key={name}
            value={{ addListener, isFocused: () => true, setOptions: jest.fn(), getParent: jest.fn() } as any}
          >
            <Form onLeave={jest.fn()} onSave={jest.fn()} />
          </NavigationContext>
        );
      })}
    </Provider>
  );
  const ages = () => screen.getAllByLabelText('Age').map((field) => field.props.value);
  const view = render(draw('last'));
  type('Age', '5');
  act(() => {
    for (const end of closings.last) end();
  });
  view.rerender(draw('last', 'next'));
  expect(ages()).toEqual(['5', '3']);
  fireEvent.changeText(screen.getAllByLabelText('Age')[1], '4');
  expect(ages()).toEqual(['5', '4']);
  view.rerender(draw('next'));
  expect(ages()).toEqual(['4']);
});
