import { screen } from '@testing-library/react-native';
import { intercept, noConnection, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { MarketingAutomationsScreen } from './MarketingAutomationsScreen';
import { readList } from './settings';

const open = () => renderScreen(<MarketingAutomationsScreen />, { path: '/marketing-automations' });

test.each([
  ['3, 7, 3, 0, 14', [3, 7, 14]],
  ['1.5 -2', [1, 5, 2]],
  ['soon', []],
])('the typed text "%s" is read as the numbers %j', (text, list) => expect(readList(text)).toEqual(list));

test('text that was typed on one card stays when another card is switched, and is saved as shown', async () => {
  await open();
  await screen.findByText('2/4');
  await type('Inactive Days', '45 90 45');
  await press('Birthday greeting');
  await screen.findByText('Birthday greeting enabled');
  await screen.findByText('3/4');
  await screen.findByDisplayValue('45 90 45');

  await press('Save: Win back');
  await screen.findByDisplayValue('45, 90');
  expect(testShop().store.rows('marketing-automations')).toMatchObject([
    { key: 'birthday', enabled: true },
    { key: 'win_back', enabled: false, config: { inactive_days: [45, 90] } },
  ]);

  const restore = intercept(/automations\/win_back/, respondWith(200, { status: false }));
  await press('Win back');
  await screen.findByText('Unable to update automation');
  await screen.findByText('3/4');
  restore();
});

test('an unreadable number on one card does not prevent saving another card', async () => {
  await open();
  await type('Delay Hours', '7,5');
  await press('Save: Win back');
  await screen.findByText('Automation saved');
});

test('saving a card does not turn on an automation that another device has turned off', async () => {
  const birthday = testShop().store.add('marketing-automations', { shop_id: 2, key: 'birthday', enabled: true });
  await renderScreen(<MarketingAutomationsScreen />, { path: '/marketing-automations', as: 'owner@kenanga.test' });
  await screen.findByText('Birthday greeting');
  birthday.enabled = false;
  await press('Save: Birthday greeting');
  await screen.findByText('Automation saved');
  expect(birthday.enabled).toBe(false);
});

test('a failed load shows an error and can be retried', async () => {
  const restore = intercept(/automations/, noConnection);
  await open();
  await screen.findByText('Coba lagi');
  await gone('No automations available for this shop yet.');
  restore();
  await press('Coba lagi');
  await screen.findByText('Win back');
});
