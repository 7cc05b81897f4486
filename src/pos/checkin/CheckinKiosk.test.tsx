/*
 * Drives the check-in desk through its visible texts and buttons, with the camera, the alerts and
 * the screen focus mocked. `openDesk` resets the till, signs in and renders the desk; a test then
 * feeds codes to the camera mock or searches by phone. Results are read from the screen, from the
 * alert mock or from the rows of the test shop. Requests are failed or held by URL pattern to
 * produce lost connections and slow answers.
 */
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { PosKit } from '@/pos/kit/PosKit';
import { resetTill, signInAt } from '@/pos/testing/till';
import { holdResponses, intercept, noConnection } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { testShop } from '@/testing/shop';
import CheckinKiosk from './CheckinKiosk';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  // `require` is needed here because Jest hoists `jest.mock` above the imports.
  useFocusEffect: (effect: () => void) => require('react').useEffect(effect, [effect]),
}));
/**
 * Jest lets a hoisted factory use an outer variable only if its name starts with `mock`. The arrow
 * functions in the factories read it at call time, after it has been assigned.
 */
const mockCamera = jest.fn((_props: { onCode: (text: string) => void }) => null);
jest.mock('@/platform/codeScanner', () => ({
  useCameraAccess: () => ({ state: 'granted' }),
  CodeCamera: (props: never) => mockCamera(props),
}));
const mockAlert = jest.fn();
jest.mock('@/platform/alert', () => ({ showAlert: (...texts: string[]) => mockAlert(...texts) }));

async function openDesk() {
  resetTill();
  await signInAt('kasir@anggrek.test');
  render(<CheckinKiosk />, { wrapper: PosKit });
}
/**
 * Sends all codes to the same `onCode` within one `act`, as a camera does that reports again
 * before the screen has closed it.
 */
async function scan(...codes: string[]) {
  await press('Scan QR');
  const { onCode } = mockCamera.mock.lastCall![0];
  await act(async () => codes.forEach(onCode));
}
async function find(digits: string, name: string) {
  await type('Phone number', digits);
  await press('Find');
  await screen.findByRole('button', { name });
  await press(name);
}

test('a member is charged once, even if the code is scanned twice', async () => {
  await openDesk();
  await screen.findByText('No check-ins yet today.');
  const before = testShop().store.rows('checkins').length;
  // Two codes in one scan must add one row: the second is ignored while the first is being
  // handled.
  await scan('MEMBER-0104', 'MEMBER-0101');
  await screen.findByText('Checked in. 1 credit used.');
  screen.getByText(/6\/10 credits/);
  expect(testShop().store.rows('checkins')).toHaveLength(before + 1);
  await press('Next Check-in');
  await screen.findByText(/^\d\d:\d\d · Paket 10 Kunjungan$/);

  await scan('MEMBER-0104');
  await screen.findByText(/^Already checked in at \d\d:\d\d\. Nothing was charged\.$/);
  screen.getByText(/6\/10 credits/);
});

test('a refusal fills the whole screen, but a lost connection is shown in an alert', async () => {
  await openDesk();
  await scan('somebody else');
  await screen.findByText('This QR code is not valid for this shop.');
  await press('Next Check-in');
  await screen.findByText('Unknown QR');

  await find('200-105', 'Andi Pratama');
  await screen.findByText('The Paket Perawatan is frozen today.');
  await press('Next Check-in');
  expect(screen.getByLabelText('Phone number').props.value).toBe('');

  // The pattern has no `$`, so it also matches longer paths that contain it.
  intercept(/api\/checkin/, noConnection);
  await scan('MEMBER-0101');
  await waitFor(() => expect(mockAlert).toHaveBeenCalledWith('Check-in failed', 'Please check your connection and try again.'));
  screen.getByText('Unknown QR');
});

test("another person checks in with a customer's pass and attends the booking", async () => {
  await openDesk();
  await find('200102', 'Putri Lestari');
  await press('Nadia Lestari');
  await screen.findByText('Holder: Nadia Lestari');
  await press('Attend');
  await screen.findByText(/^Attended\. The booking/);
  screen.getByText('Attended');
  screen.getByText('Checked in. 1 credit used.');
});

test('a phone number that is typed during a slow check-in is kept', async () => {
  await openDesk();
  // The `$` holds back the check-in itself but lets the phone search answer, which `find` waits
  // for.
  const respond = holdResponses(/api\/checkin$/);
  await find('200-105', 'Andi Pratama');
  await type('Phone number', '200102');
  respond();
  await press('Next Check-in');
  expect(screen.getByLabelText('Phone number').props.value).toBe('200102');
});

test('the roster shows one day, marks bookings as attended, and can be re-read after a failure', async () => {
  await openDesk();
  await press('Roster');
  await screen.findByText('Wulan Anggraini');
  // The `Today` button is absent while the roster already shows today.
  expect(screen.queryByText('Today')).toBeNull();
  await press('Attend');
  await screen.findByText(/^Attended\./);
  // Bookings of tomorrow cannot be marked as attended yet.
  await press('Next day');
  await screen.findByText('Lina Marlina');
  screen.getAllByText('Booked');
  expect(screen.queryByText('Attend')).toBeNull();

  const restore = intercept(/checkin\/roster/, noConnection);
  await press('Next day');
  await screen.findByText('Could not load the roster.');
  restore();
  await press('Try again');
  await screen.findByText('No sessions on this day');
  await press('Today');
  await screen.findByText('Wulan Anggraini');
  await gone('Today');
});
