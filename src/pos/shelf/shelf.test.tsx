/*
 * Tests several small helpers of the till together: splitting box styles, the summary of a cart
 * line, listeners for a published cart, the fallback theme and the codes that end a PIN session.
 * The cart and theme tests work on the real global stores, so what they set stays there for later
 * tests in this file.
 */
import { render, screen } from '@testing-library/react-native';
import { requestPosCartPublish, usePosCartStore } from '@/pos/cart/cartStore';
import { useGlobalStore } from '@/pos/data/globalState';
import { PosKit } from '@/pos/kit/PosKit';
import { POS_THEMES } from '@/pos/theme/themes';
import { CartItem } from './CartItem';
import { onPosCartPublish, selectPosCartSyncing } from './cart/forOtherScreens';
import { getThemeTokens } from './getThemeTokens';
import { isPinSessionEnded } from './isPinSessionEnded';
import { heroLayout } from './ops/heroLayout';
import { splitBoxModelStyle } from './splitBoxStyle';

test('a shorthand such as `padding` does not count as a style of the box', () => {
  expect(splitBoxModelStyle({ paddingTop: 1, padding: 2 })).toEqual({
    boxModelStyle: { paddingTop: 1 },
    otherStyle: { padding: 2 },
  });
});

test('the summary of a line shows the price of one unit, and a booking only in a booking shop', () => {
  // The unit price includes the addon, 150 + 25 = 175, and is not multiplied by the quantity. The
  // quantity 1.25 appears with one decimal, and the seller's name is cut after 20 characters.
  const cart = {
    qty: 1.25,
    price: 150,
    addon_price: 25,
    booking_date: '2024-03-05',
    seller_name_snapshot: 'Dapur Ibu Sari Bandung Raya',
  };
  render(<CartItem cart={cart} state={{ shop_type: 'RETAIL', shop_currency: 'Rp' }} />, { wrapper: PosKit });
  for (const text of [/^1[.,]3 x Rp175$/, 'Seller: Dapur Ibu Sari Bandu...', 'Notes:']) screen.getByText(text);
  expect(screen.queryByText(/Booking/)).toBeNull();
  screen.rerender(<CartItem cart={cart} state={{ shop_type: 'BOOKING' }} />);
  screen.getByText('Booking: 05 Mar 2024');
});

test('each listener is called after the cart was published, even if another listener throws an error', () => {
  const listener = jest.fn();
  // Registered first, so its error would stop the second listener from being called if errors were
  // not caught for each listener.
  onPosCartPublish(() => {
    throw new Error('broken');
  });
  const stop = onPosCartPublish(listener);
  requestPosCartPublish(true);
  requestPosCartPublish(true);
  stop();
  requestPosCartPublish(true);
  // Two publications before `stop` and one after it: the third must not be counted.
  expect(listener).toHaveBeenCalledTimes(2);
  expect(selectPosCartSyncing({ ...usePosCartStore.getState(), syncing: true })).toBe(true);
});

test('without a theme, the till has the classic theme, which does not change the layout of a header', () => {
  const { state, setState } = useGlobalStore.getState();
  setState({ ...state, theme: POS_THEMES.neo });
  expect(heroLayout(getThemeTokens()).row).toEqual({ flexWrap: 'wrap', style: { rowGap: 12 } });
  setState({ ...state, theme: undefined });
  expect([getThemeTokens().id, heroLayout(getThemeTokens())]).toEqual(['classic', { row: null, title: null }]);
});

// A wrong PIN is refused too, but it leaves the session as it is.
test.each([
  ['SESSION_REVOKED', true],
  ['SESSION_EXPIRED', true],
  ['INVALID_PIN', false],
])('the refusal %s means that the PIN session has ended: %p', (code, ended) => expect(isPinSessionEnded({ code })).toBe(ended));
