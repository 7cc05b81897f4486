import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'marketingHub.eyebrow': { id: 'Pusat promosi', en: 'Promotion hub' },
  'marketingHub.headline': { id: 'Buat konten', en: 'Create content' },
  'marketingHub.sub': {
    id: 'Caption, hashtag dan brief foto untuk Instagram, WhatsApp dan TikTok sekaligus.',
    en: 'Captions, hashtags and photo briefs for Instagram, WhatsApp and TikTok in one go.',
  },
  'marketingHub.studio': { id: 'Buka studio konten', en: 'Open content studio' },
  'marketingHub.newCampaign': { id: 'Kampanye baru', en: 'New campaign' },
  'marketingHub.activeCampaigns': { id: 'Kampanye aktif', en: 'Active campaigns' },
  'marketingHub.clicks': { id: 'Klik link', en: 'Link clicks' },
  'marketingHub.overdue': { id: 'terlambat', en: 'overdue' },
  'marketingHub.dueToday': { id: 'jatuh tempo hari ini', en: 'due today' },
  'marketingHub.waiting': { id: 'Ada postingan terjadwal yang menunggu tayang', en: 'Scheduled posts are waiting to go out' },
  'marketingHub.calendar': { id: 'Kalender konten', en: 'Content calendar' },
  'marketingHub.calendarNone': { id: 'Belum ada jadwal', en: 'Nothing scheduled' },
  'marketingHub.scheduled': { id: 'terjadwal', en: 'scheduled' },
  'marketingHub.history': { id: 'Riwayat', en: 'History' },
  'marketingHub.campaigns': { id: 'kampanye', en: 'campaigns' },
  'marketingHub.automations': { id: 'Otomasi WA', en: 'WA automations' },
  'marketingHub.on': { id: 'aktif', en: 'on' },
  'marketingHub.broadcasts': { id: 'Broadcast WA', en: 'WA broadcasts' },
  'marketingHub.broadcastsNone': { id: 'Belum ada broadcast', en: 'No broadcasts yet' },
  'marketingHub.broadcastsSent': { id: 'terkirim baru-baru ini', en: 'sent recently' },
  'marketingHub.shopLinks': { id: 'QR & link toko', en: 'Shop QR and links' },
  'marketingHub.shopLinksHint': { id: 'Bagikan toko ke mana saja', en: 'Share your shop anywhere' },
  'marketingHub.abTest': { id: 'A/B test', en: 'A/B test' },
  'marketingHub.abHint': { id: 'Bandingkan dua caption', en: 'Compare two captions' },
  'marketingHub.more': { id: 'Alat lainnya', en: 'More tools' },
  'marketingHub.promote': { id: 'Promosikan penawaran', en: 'Promote an offer' },
  'marketingHub.promoteHint': {
    id: 'Kupon atau flash sale jadi teks siap posting',
    en: 'Coupon or flash sale to ready-to-post copy',
  },
  'marketingHub.waLink': { id: 'Link WhatsApp', en: 'WhatsApp link' },
  'marketingHub.waLinkHint': { id: 'Link chat dengan pesan awal dan QR', en: 'Click-to-chat link with QR' },
  'marketingHub.segments': { id: 'Segmen pelanggan', en: 'Customer segments' },
  'marketingHub.segmentsHint': { id: 'Kelompokkan pelanggan berdasarkan belanja', en: 'Group customers by spend or recency' },
  'marketingHub.unread': { id: 'Gagal dimuat', en: 'Could not be loaded' },
  'crossSell.toolHint': { id: 'Tawarkan produk yang cocok dibeli bersama', en: 'Suggest products that go together' },
  'sfAnalytics.toolHint': { id: 'Kunjungan dan pesanan toko online', en: 'Visits and orders of your online store' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
