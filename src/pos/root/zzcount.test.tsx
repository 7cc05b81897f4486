import { act, fireEvent, screen } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import { openTill } from '@/pos/testing/till';
import { press } from '@/testing/person';
import * as dev from '@/pos/language/jsx-dev-runtime';

test('what a tap draws on a tablet', async () => {
  const window = { width: 1180, height: 820, scale: 1, fontScale: 1 };
  act(() => Dimensions.set({ window, screen: window }));
  await openTill({ as: 'owner@melati.test' });
  await press('New sale');
  await screen.findByText(/^\d+ products$/);
  await press('Add Air Mineral').catch(() => {});
  const names = ['Add Baterai AA Isi 4', 'Add Beras Pandan Wangi 5 kg'];
  for (const name of names) await press(name);
  await act(async () => new Promise((r) => setTimeout(r, 1500)));
  const counts = new Map<string, number>();
  const real = (dev as any).jsxDEV;
  (dev as any).jsxDEV = (type: any, props: any, ...rest: any[]) => {
    const stack = new Error().stack!.split('\n').slice(2, 3).join('').replace(/^.*at /, '').replace(/\(.*\/src\//, '(');
    counts.set(stack, (counts.get(stack) ?? 0) + 1);
    return real(type, props, ...rest);
  };
  const show = (what: string) => {
    const by = new Map<string, number>();
    for (const [k, n] of counts) { const f = k.replace(/:\d+:\d+\)?$/, ''); by.set(f, (by.get(f) ?? 0) + n); }
    console.log(what, [...by].sort((a, b) => b[1] - a[1]).slice(0, 60).map(([k, n]) => `${n} ${k}`).join('\n'));
    counts.clear();
  };
  const add = screen.getByLabelText(names[0]);
  act(() => { fireEvent.press(add); });
  show('the tap');
  await act(async () => new Promise((r) => setTimeout(r, 1500)));
  show('after');
});
