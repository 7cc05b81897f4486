export { WhatsappBroadcastsScreen as default } from '@/features/marketing/broadcasts/WhatsappBroadcastsScreen';
