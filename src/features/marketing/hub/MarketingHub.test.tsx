import { screen } from '@testing-library/react-native';
import { press } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { MarketingHub } from './MarketingHub';

test('the hub counts every automation and the five newest broadcasts, and its warning opens the calendar', async () => {
  const handlers = { onCreateContent() {}, onNewCampaign() {}, onPromoteOffer() {}, onWaLink() {}, onAbTest() {} };
  const page = await renderScreen(
    <MarketingHub
      {...handlers}
      activeCampaigns="0"
      totalClicks="0"
      campaignCount={2}
      scheduledCount={4}
      dueToday={0}
      overdue={3}
    />,
  );
  await screen.findByText('2/5 aktif');
  await screen.findByText('1/5 terkirim baru-baru ini');
  await press('3 terlambat');
  expect(page.getPathname()).toBe('/marketing-calendar');
});
