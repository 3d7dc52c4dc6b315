import {renderHook} from '@testing-library/react-native';
import {pressBackButton} from '@/platform/device/backHandlers';
import {useBackButton} from './useBackButton';

test('the handler that became active last is asked first, however often the others are drawn', () => {
  const asked: string[] = [];
  const add = (name: string, active = true, takes = true) =>
    renderHook(
      (props: {name: string; active: boolean}) =>
        useBackButton(props.active, () => {
          asked.push(props.name);
          return takes;
        }),
      {initialProps: {name, active}},
    );
  const press = () => [pressBackButton(), ...asked.splice(0)];

  const dialog = add('dialog', false);
  const sheet = add('sheet');
  add('bystander', true, false);
  expect(press()).toEqual([true, 'bystander', 'sheet']);

  dialog.rerender({name: 'dialog', active: true});
  sheet.rerender({name: 'changed sheet', active: true});
  expect(press()).toEqual([true, 'dialog']);
  dialog.unmount();
  expect(press()).toEqual([true, 'bystander', 'changed sheet']);
  sheet.rerender({name: 'sheet', active: false});
  expect(press()).toEqual([false, 'bystander']);
});
