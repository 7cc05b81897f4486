import { Linking } from 'react-native';
import { openLink } from './openLink';

const openURL = jest.spyOn(Linking, 'openURL');
beforeEach(() => openURL.mockReset().mockResolvedValue(true));

test.each([
  [' https://kenanga.test/a ', true],
  ['MAILTO:a@kenanga.test', true],
  ['tel:0812', true],
  ['javascript:alert(1)//https://', false],
  ['intent://scan#Intent;end', false],
  ['file:///data/session', false],
  [null, false],
])('the link %p is opened: %p', async (link, opened) => {
  expect(await openLink(link)).toBe(opened);
  expect(openURL.mock.calls).toEqual(opened ? [[link?.trim()]] : []);
});

test('opening a link returns false if the phone has no app for it', async () => {
  openURL.mockRejectedValue(new Error('No activity'));
  expect(await openLink('tel:0812')).toBe(false);
});

test.each([
  ['wallet://pay?ref=1', true],
  ['JavaScript://%0aalert(1)', false],
  ['intent://scan#Intent;end', false],
  ['/', false],
])('the link %p of a payment provider is opened: %p', async (link, opened) => {
  expect(await openLink(link, { apps: true })).toBe(opened);
  expect(await openLink(link)).toBe(false);
});
