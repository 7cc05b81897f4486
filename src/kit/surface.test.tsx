import { screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useColorModeStore } from '@/core/theme/colorModeStore';
import { BENTO, MIDNIGHT } from '@/core/theme/palettes';
import { renderKit } from '@/testing/renderKit';
import { Card } from './Card';
import { Input } from './Input';
import { InSheetContext, OnSurfaceContext } from './surface';

const InSheet = ({ children }: { children: ReactNode }) => (
  <InSheetContext value>
    <OnSurfaceContext value={false}>{children}</OnSurfaceContext>
  </InSheetContext>
);
const input = <Input placeholder="here" />;
const onCard = <Card>{input}</Card>;

afterEach(() => useColorModeStore.setState({ mode: 'system' }));

test.each([
  ['on the page', input, { fill: BENTO.colors.surface, shadow: true }],
  ['in a sheet', <InSheet key="">{input}</InSheet>, { fill: BENTO.colors.surface, shadow: true }],
  ['on a card', onCard, { fill: BENTO.colors.subtle, shadow: false }],
  ['on a card in a sheet', <InSheet key="">{onCard}</InSheet>, { fill: BENTO.colors.subtle, shadow: false }],
])('a field %s differs from its background', (_, element, { fill, shadow }) => {
  renderKit(element);
  const box = StyleSheet.flatten(screen.getByPlaceholderText('here').parent?.parent?.props.style);
  expect(box.backgroundColor).toBe(fill);
  expect(!!box.elevation).toBe(shadow);
});

test('a field on a dark card has a border, because its fill alone is hardly visible', () => {
  useColorModeStore.setState({ mode: 'dark' });
  renderKit(onCard);
  const box = screen.getByPlaceholderText('here').parent?.parent;
  expect(box).toHaveStyle({ backgroundColor: MIDNIGHT.colors.subtle, borderWidth: 1 });
});
