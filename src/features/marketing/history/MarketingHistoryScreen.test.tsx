import { screen } from '@testing-library/react-native';
import { gone, press } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { MarketingHistoryScreen } from './MarketingHistoryScreen';

test('the history can be paged, a filter returns to the first page, and a post without a link has no link buttons', async () => {
  const { store } = testShop();
  for (const { id } of store.rows('marketing-posts')) store.drop('marketing-posts', id);
  for (let i = 0; i < 22; i += 1)
    store.add('marketing-posts', { shop_id: 1, status: 'draft', channel: i ? 'facebook' : 'tiktok', hashtags: [] });
  await renderScreen(<MarketingHistoryScreen />, { path: '/marketing-history' });

  await press('Next');
  await screen.findByText('Page 2 of 2 · 22 posts');
  await gone('Next');
  await press(/^Filter Channel/);
  await press('TikTok');
  await screen.findByText('Page 1 of 1 · 1 posts');

  await press('Post log');
  await screen.findByText('Post Detail');
  await gone('QR Code');
});
