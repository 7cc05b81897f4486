export { WebhooksScreen as default } from '@/features/settings/webhooks/WebhooksScreen';
