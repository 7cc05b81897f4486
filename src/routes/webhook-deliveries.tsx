export { WebhookDeliveriesScreen as default } from '@/features/settings/webhooks/WebhookDeliveriesScreen';
