/*
 * Renders `Markdown` in a whole screen and checks what a reader sees, which links reach the system
 * and which pictures are requested. The texts include hostile ones, since the author of a text is
 * not trusted.
 */
import { screen } from '@testing-library/react-native';
import { Image, Linking } from 'react-native';
import { appEnv } from '@/core/config/appEnv';
import { mediaUrl } from '@/lib/links/mediaUrl';
import { press } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { Markdown } from './Markdown';

const show = (text: string) => renderScreen(<Markdown text={text} />, { as: null });

test('headings, lists, tables and code are formatted, but HTML is shown as plain text', async () => {
  // The list starts at 3, so its second item has to show "4.".
  await show(
    '# Teh &amp; kopi\n\n3. **tiga**\n4. empat\n\n| A | B |\n|---|---|\n| `x<y` | 2 |\n\n<script>steal()</script>\n\na <b onclick="x">b</b>',
  );
  expect(screen.getByRole('header', { name: 'Teh & kopi' })).toBeTruthy();
  for (const text of ['4.', 'tiga', 'x<y', '<script>steal()</script>', 'a <b onclick="x">b</b>'])
    expect(screen.getByText(text)).toBeTruthy();
});

test('only web, mail and phone links open', async () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const addresses = [
    'https://a.test',
    'mailto:a@b.test',
    'tel:0812',
    'javascript:alert(1)',
    'intent://x',
    'file:///etc',
    'korvanta://x',
  ];
  await show(addresses.map((address, index) => `[link${index}](${address})`).join(' '));
  for (const index of addresses.keys()) await press(`link${index}`);
  // The calls must be exactly the first three addresses, in the order of the taps. The other four
  // links are tapped too, but nothing may open.
  expect(open.mock.calls.flat()).toEqual(addresses.slice(0, 3));
});

test('a picture from another host loads only after a tap', async () => {
  // The part before the `@` is only a user name. The request would go to `spy.test`, so that is
  // the host the button has to name.
  const [ownPicture, foreignPicture] = [mediaUrl(appEnv.baseApiUrl, 'a.png'), 'https://toko.test@spy.test/a.png?omzet=9'];
  // The third address has no web host, so it never becomes an `Image`, not even after the tap.
  await show(`![a](${ownPicture}) ![b](${foreignPicture}) ![c](file:///a.png)`);
  const fetched = () => screen.UNSAFE_getAllByType(Image).map(({ props }) => props.source.uri);
  expect(fetched()).toEqual([ownPicture]);
  await press(/(dari|from) spy\.test/);
  expect(fetched()).toEqual([ownPicture, foreignPicture]);
});

// With one nested view for each level, such a text could exhaust the stack.
test.each([300, 20_000])('quotes with %i levels are shown as plain text', async (depth) => {
  const text = `${'>'.repeat(depth)} a`;
  await show(text);
  expect(screen.getByText(text)).toBeTruthy();
});
