export { ActivityLogScreen as default } from '@/features/settings/activityLog/ActivityLogScreen';
