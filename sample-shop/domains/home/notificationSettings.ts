/*
 * Shows a shop's notification settings and switches one channel of one event on or off.
 */
import { settingsOf } from '../../books/customerMessages';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row } from '../../store';

export const notificationSettings: Domain = (shop) => {
  shop.api.get('/notification-settings', (c) => {
    const { events, stats } = settingsOf(shop, shop.caller(c).shop.id);
    return c.json(ok({ events, stats }));
  });
  shop.api.put('/notification-settings', async (c) => {
    const { events, stats } = settingsOf(shop, shop.caller(c).shop.id);
    const { event, channel, enabled } = await bodyOf(c);
    // `channels` is the object inside `events`, so the assignment below also shows in the
    // response. The keys of `stats` are the known channels.
    const channels = events.find((row: Row) => row.event === event)?.channels;
    if (!channels || !Object.hasOwn(stats, String(channel)))
      throw new Refusal(422, 'UNKNOWN_SETTING', 'Pengaturan notifikasi tidak dikenal');
    // Only a real `true` switches on; the text "true" switches off.
    channels[String(channel)] = enabled === true;
    return c.json(ok({ events, stats }));
  });
};
